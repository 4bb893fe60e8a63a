/*
 * Settles what follows when an NPC dies. A companion's death changes the music and ends there; any
 * other body becomes lootable, and if this turn's damage came from players, experience is shared
 * out. The level and tier of the first killer set the base amount, which is then adjusted for each
 * player. The game state is changed in place.
 */
import { findPlayer, getPlayer, isPartyMember } from '../characters/findCharacter'
import { nameMatch } from '../characters/names'
import { findClassTier, getNGPlusXPMultiplier } from '../characters/progression'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import { roundHalfUp } from '../rounding'
import type { WorldState } from '../world/worldState'
import { getNPCTier } from './npcTier'

/** Marks an NPC dead; when players brought it down this turn, the party gains experience. */
export function handleNPCDeath(gameState: GameState, worldState: WorldState, npc: NPC | undefined): void {
  // The early return for the dead also keeps a second call from paying out experience again.
  if (!npc || npc.status === 'dead') return
  npc.hpCurrent = 0
  npc.status = 'dead'
  if (isPartyMember(gameState, npc.name)) {
    gameState.partyState.musicMood = 'sad'
    return
  }
  npc.isLootable = true
  const killers = findKillers(gameState, npc)
  if (killers.length > 0) awardExperience(gameState, worldState, npc, killers)
}

function findKillers(gameState: GameState, npc: NPC) {
  const damage = gameState.systemResults.planning.damageResults ?? []
  const sources = damage
    .filter(({ target, amount }) => amount > 0 && nameMatch(target, npc.name))
    .map(({ source }) => source)
    .filter((source) => findPlayer(gameState, source))
  // A Set keeps the order of first appearance, so killers[0] is the player whose damage is listed
  // first.
  return [...new Set(sources)]
}

/** Everybody gains it, also who didn't fight; the first killer's level decides how much. */
function awardExperience(gameState: GameState, worldState: WorldState, npc: NPC, killers: string[]) {
  const xp = calculateBaseExperienceGain(gameState, worldState, npc, killers[0])
  const getShare = (player: GameState['players'][string]) =>
    roundHalfUp(xp * getNGPlusXPMultiplier(gameState, player))
  for (const player of Object.values(gameState.players)) player.characterXPGain += getShare(player)

  // The message shows the first killer's share; another player's can differ through the
  // multiplier.
  const shown = getShare(getPlayer(gameState, killers[0]))
  gameState.uiState.gameMessage += `\n\n${killers.join(', ')} defeated ${npc.name} and the party gained ${shown} XP!`
}

/** A tenth more or less for each level between them, weighed by the tiers both belong to. */
function calculateBaseExperienceGain(gameState: GameState, worldState: WorldState, npc: NPC, killer: string) {
  const { otherSettings } = worldState.worldConfig
  const player = getPlayer(gameState, killer)
  // An NPC of level 8 against a player of level 5 gives 1.3. Ten levels below or more give 0, and
  // the result then falls back on minCombatXP.
  const levelFactor = Math.max(0, 1 + 0.1 * (npc.level - player.characterLevel))
  const killerModifier = findClassTier(worldState, player.class.tier)?.npcExperienceModifier || 1
  const tierFactor = Math.max(0, getNPCTierModifier(worldState, npc.level) / killerModifier)
  return Math.max(
    otherSettings.minCombatXP,
    roundHalfUp(otherSettings.baseCombatXP * levelFactor * tierFactor),
  )
}

function getNPCTierModifier(worldState: WorldState, level: number) {
  return getNPCTier(worldState, level)?.npcExperienceModifier ?? 1
}
