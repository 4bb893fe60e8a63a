/*
 * Applies a long rest directly to the given game state, for players and NPCs alike, and adds a
 * line about it to the game message.
 */
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'
import { findEntry } from './names'
import { isHealth } from './health'

/** A long rest fills up what the world says it does. Health among it wakes players and revives every NPC. */
export function healAllCharacters(gameState: GameState, { worldConfig }: WorldState) {
  const replenished = Object.values(worldConfig.resourceSettings.resources)
    .filter(({ replenishOnLongRest }) => replenishOnLongRest)
    .map(({ name }) => name)
  // Without this, the message would announce a rest that replenished nothing.
  if (replenished.length === 0) return gameState

  const heals = replenished.some(isHealth)
  for (const player of Object.values(gameState.players)) {
    for (const name of replenished) {
      const resource = findEntry(player.characterResources, name)
      if (resource) resource.value = resource.max
    }
    // Only unconsciousness ends; a status of 'dead' stays, unlike with NPCs, whose status is
    // cleared whatever it was.
    if (heals) player.statusEffects = player.statusEffects.filter((status) => status !== 'unconscious')
  }
  if (heals) {
    for (const npc of Object.values(gameState.npcs)) {
      npc.hpCurrent = npc.hpMax
      npc.status = ''
    }
  }

  const names = replenished.map((name) => name.charAt(0).toUpperCase() + name.slice(1)).join(', ')
  gameState.uiState.gameMessage += `\nLong Rest: ${names} replenished.`
  return gameState
}
