import type { CharacterState } from '../records/character'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { PerkBenefit } from '../records/perk'
import type { WorldState } from '../world/worldState'
import { getPlayer } from './findCharacter'
import { findEntry, findKey } from './names'
import { getAvailablePerks } from './perks'

/** Spends perk points on the perk that the command names. One point is enough; the rest is owed. */
export async function unlockPerk(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
): Promise<GameState> {
  const player = getPlayer(gameState, command.player)
  const perk = getAvailablePerks(gameState, worldState, command.player).find(
    ({ name }) => name === command.input,
  )
  if (!perk || player.freePerks <= 0) return gameState

  player.freePerks -= perk.cost
  // A copy, because its use will be noted on it, and the original is the world's.
  player.unlockedPerks.push({ ...perk })
  if (perk.type === 'passive') perk.benefits?.forEach((benefit) => applyBenefit(player, benefit))
  return gameState
}

/** Raises what the player already has. */
function applyBenefit(
  { attributes, skills, characterResources }: CharacterState,
  { type, variable, amount }: PerkBenefit,
) {
  const attribute = findKey(attributes, variable)
  const skill = findEntry(skills, variable)
  const resource = findEntry(characterResources, variable)
  if (type === 'attribute' && attribute) attributes[attribute] += amount
  if (type === 'skill' && skill) skill.level += amount
  if (type === 'characterResources' && resource) {
    resource.max += amount
    resource.value += amount
  }
}
