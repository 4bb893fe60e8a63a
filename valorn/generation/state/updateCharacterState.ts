/*
 * Collects the experience a turn has earned and spends it on levels. Rewards gather in each
 * player's characterXPGain first; raiseCharacterLevels then adds them to characterXP and, if one
 * player has enough, lifts the whole party. The gains are cleared last, so the steps of
 * updateCharacterState can't change places freely. The game state is changed in place, and
 * messages are appended to uiState.gameMessage in the order things happen.
 */
import { findEntry } from '../../engine/characters/names'
import { getHealth } from '../../engine/characters/health'
import {
  getCharacterXPLevels,
  getNGPlusXPMultiplier,
  getThreshold,
} from '../../engine/characters/progression'
import type { CharacterState } from '../../engine/records/character'
import type { GameState } from '../../engine/records/gameState'
import type { MajorEvent } from '../../engine/records/history'
import type { MiscUpdateResults } from '../../engine/records/stateUpdates'
import { roundDown } from '../../engine/rounding'
import { getRandom } from '../../engine/turn/getRandom'
import type { SendEvent } from '../../engine/turn/phase'
import type { WorldState } from '../../engine/world/worldState'
import { addTrainingFromActions, canTrainSkills, trainSkills } from './trainSkills'

/**
 * An event of another type, such as a crime, earns nothing and isn't announced here.
 */
const rewardedEvents = [
  'majorMilestone',
  'majorRevelation',
  'bossAppearance',
  'becameRuler',
  'majorLocationChange',
  'majorCharacterChange',
]

/** Turns the turn's deeds into experience, and experience into levels. */
export function updateCharacterState(
  gameState: GameState,
  worldState: WorldState,
  { modelResult: { majorEvent, skillXPGains = [] } }: MiscUpdateResults,
  sendEvent: SendEvent,
): GameState {
  if (majorEvent) rewardMajorEvent(gameState, worldState, majorEvent, sendEvent)
  addTrainingFromActions(gameState, worldState)
  if (canTrainSkills(gameState)) trainSkills(gameState, worldState, skillXPGains, sendEvent)
  raiseCharacterLevels(gameState, worldState, sendEvent)
  // Clearing has to wait until the levels are done. A gain left standing would be added to
  // characterXP again next turn.
  for (const player of Object.values(gameState.players)) {
    addLowAttributeTraits(player, worldState)
    player.characterXPGain = 0
    player.skillXPGains = []
  }
  return gameState
}

/** Everybody gains the same. */
function rewardMajorEvent(
  gameState: GameState,
  { worldConfig }: WorldState,
  { type, description }: MajorEvent,
  sendEvent: SendEvent,
) {
  if (!rewardedEvents.includes(type)) return
  const reward = worldConfig.skillSettings.skillXPRewards.huge ?? 0
  // A draw from 0 to 1 gives a factor from 1 to 1.3. The product is rounded down once, before it
  // is shared out, so the message is right for every player.
  const luck = 1 + 0.3 * getRandom(gameState, 'milestoneReward')
  const award = roundDown(reward * luck * getNGPlusXPMultiplier(gameState))
  for (const player of Object.values(gameState.players)) player.characterXPGain += award
  gameState.uiState.gameMessage += `\n\nMajor event: ${description}\nYou gain ${award} XP!`
  void sendEvent({ eventName: 'valorn_major_event', eventVariation: type }, gameState)
}

/** The party rises together, by one level a turn, as soon as one of its players has the experience. */
function raiseCharacterLevels(gameState: GameState, worldState: WorldState, sendEvent: SendEvent) {
  const { maxCharacterLevel } = worldState.worldConfig.otherSettings
  const players = Object.values(gameState.players)
  for (const player of players) player.characterXP += player.characterXPGain

  // The comparison with the maximum is inclusive: at a maximum of 10, a player of level 10 can
  // still reach 11, and there it ends. Among those who qualify, the one with the most experience
  // leads. The filter makes a new array, so sorting leaves the order of the announcements alone.
  const [leader] = players
    .filter(
      ({ characterXP, characterXPToNextLevel, characterLevel }) =>
        characterXP >= characterXPToNextLevel && characterLevel <= maxCharacterLevel,
    )
    .sort((a, b) => b.characterXP - a.characterXP)
  if (!leader) return

  // Taken before the loop, which overwrites the leader's own numbers too. With 3200 points and a
  // threshold of 1000, everybody goes on with 2200, whatever they had before.
  const carriedXP = leader.characterXP - leader.characterXPToNextLevel
  const levels = getCharacterXPLevels(worldState)
  for (const player of players) {
    player.characterLevel += 1
    player.freePerks += 1
    player.characterXP = carriedXP
    // Looks up the level just reached, so the increment has to come first. If the carried
    // experience already covers this threshold, the next level waits for the next turn.
    player.characterXPToNextLevel = getThreshold(levels, player.characterLevel)
    growHealth(player, worldState)
    if (player.newPerk) {
      player.availableCustomPerks.push(player.newPerk)
      delete player.newPerk
    }
    announceLevel(gameState, player)
    void sendEvent({ eventName: 'valorn_character_leveled_up' }, gameState)
  }
}

/** Who is down gets a higher maximum, but doesn't rise by it. */
function growHealth(player: CharacterState, { worldConfig }: WorldState) {
  // With a growth of 10, 40 of 40 becomes 50 of 50, and 0 of 40 becomes 0 of 50.
  const health = getHealth(player)
  if (!health) return
  const growth = worldConfig.otherSettings.playerHealthPerLevel ?? 0
  health.max += growth
  if (health.value > 0) health.value += growth
}

/**
 * Expects the level and the perk to be counted already. A player can owe perks: -1 rises to 0, and
 * then none are mentioned.
 */
function announceLevel({ uiState }: GameState, player: CharacterState) {
  const { characterName, characterLevel, freePerks, nextClassAdvancement } = player
  uiState.gameMessage += `\n\n${characterName} has reached level ${characterLevel}!`
  if (freePerks > 0) {
    uiState.gameMessage += ` You now have ${freePerks} free perks to select in the character menu.`
  }
  if (characterLevel === nextClassAdvancement) {
    uiState.gameMessage += `\n\nYou can now advance ${characterName}'s class in the character menu!`
  }
}

function addLowAttributeTraits({ attributes, traits }: CharacterState, { worldConfig }: WorldState) {
  const { lowAttributeTraits, lowAttributeThreshold } = worldConfig.attributeSettings
  for (const [attribute, trait] of Object.entries(lowAttributeTraits)) {
    const value = findEntry(attributes, attribute)
    // A missing attribute and one of 0 are both passed over; a value equal to the threshold still
    // counts as low. Checking the list keeps the trait from piling up turn after turn.
    if (value && value <= lowAttributeThreshold && !traits.includes(trait)) traits.push(trait)
  }
}
