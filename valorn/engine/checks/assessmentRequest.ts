/*
 * Builds the request in which the AI judges an action, but leaves running it to the caller.
 * `buildAssessmentRequest` collects the skills that may be checked, the memories, the summaries
 * and the newest message, and adds the state that `getRelevantState` condenses from the game. The
 * action itself comes last, after the reminders that apply to it. The wording of the state is tied
 * to `actionInfoInstructions`, which refers to `characterName` and to resources marked "low".
 */
import { user, type AITaskParams } from '../ai/aiTask'
import { getPlayer } from '../characters/findCharacter'
import { findKey } from '../characters/names'
import { getEquippedItemInstances } from '../items/items'
import { getNearbyNPCs } from '../npcs/roster'
import type { CharacterState } from '../records/character'
import { hasEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { Memory } from '../records/story'
import { isAttemptingToTravel } from '../travel/map'
import type { WorldState } from '../world/worldState'
import { actionInfoInstructions, equipmentRule, possibilityReminder } from './actionInfoInstructions'
import { findUsedPerk } from './findUsedPerk'

/** Asks the AI to judge what a player means to do. */
export function buildAssessmentRequest(
  gameState: GameState,
  worldState: WorldState,
  memories: Memory[],
  input: string,
  player: string,
): AITaskParams {
  // Gets the player's own words even on a journey, so a perk named in them is still found. Only
  // the closing message replaces them.
  const state = getRelevantState(gameState, worldState, input, player)
  // For a journey the AI sees this fixed phrase in place of the destination or any story the
  // player wrote around it.
  const action = isAttemptingToTravel(gameState) ? 'leave the location' : input
  // The skills of the world come first, then those of the player that the world doesn't know, so
  // none is listed twice for being in both.
  const skills = getCheckableSkills(worldState, getPlayer(gameState, player)).join(', ')
  // Without memories or summaries the heading is still sent on its own, and without any story its
  // text is empty, so the number and order of the messages stay the same.
  return {
    task: 'generateActionInfo',
    instructions: actionInfoInstructions,
    messages: [
      user(
        `Here are all the skills that might be checked on. You can only check one of these skills: ${skills}`,
      ),
      user(['Relevant Memories:', ...memories.map(({ text }) => text)].join('\n')),
      user(['Past Story Summary:', ...gameState.summaries.map(({ summary }) => summary)].join('\n')),
      user(`State: ${JSON.stringify(state, null, 4)}`),
      user(`Story:\n${gameState.messages.at(-1) ?? ''}`),
      user(possibilityReminder),
      user(equipmentRule),
      user(`Action: ${action}\n$<action-info>`),
    ],
    devMode: gameState.gameSettings.devModels,
    player,
  }
}

function getCheckableSkills({ allSkills }: WorldState, { skills }: CharacterState) {
  return [
    ...Object.keys(allSkills),
    ...Object.values(skills)
      .map(({ name }) => name)
      .filter((name) => !findKey(allSkills, name)),
  ]
}

/** What the AI needs to know of the player and its surroundings. */
export function getRelevantState(
  gameState: GameState,
  { worldConfig }: WorldState,
  input: string,
  playerName: string,
) {
  const { partyState, engineState } = gameState
  const player = getPlayer(gameState, playerName)
  const carried = Object.values(player.inventory).filter(({ equippedSlot }) => equippedSlot === undefined)
  // A resource is low at 5 or less, whatever its maximum: health 5 of 40 is low, stamina 6 of 20
  // is normal. Carried items without an entry in `gameState.items` are left out.
  // `recentSkillChecks` is already JSON text, so it appears as a quoted string inside the state.
  return {
    worldBackground: worldConfig.storySettings.worldBackground,
    characterName: player.characterName,
    characterClass: player.class.name,
    currentLocation: partyState.currentLocation,
    characterResources: Object.values(player.characterResources)
      .map(({ name, value }) => `${name} (${value <= 5 ? 'low' : 'normal'})`)
      .join(', '),
    relevantPerk: describePerk(gameState, player, input),
    skills: Object.values(player.skills)
      .map(({ name }) => name)
      .join(', '),
    equippedItems: getEquippedItemInstances(gameState, playerName).map(
      ({ name, equippedSlot }) => `${name} (${equippedSlot})`,
    ),
    unequippedInventory: carried
      .filter(({ name }) => hasEntry(gameState.items, name))
      .map(({ name, count }) => `${name} (${count})`),
    traits: player.traits,
    nearbyCharacters: Object.values(getNearbyNPCs(gameState))
      .map(({ name, hpCurrent, hpMax }) => `${name} (${hpCurrent}/${hpMax})`)
      .join(', '),
    party: partyState.partyMembers,
    currentGameTick: engineState.ticks,
    recentSkillChecks: JSON.stringify(getRecentSkillChecks(gameState)),
  }
}

function describePerk(gameState: GameState, player: CharacterState, input: string) {
  const perk = findUsedPerk(gameState, player, input)
  // An empty text keeps the field in the JSON, where `undefined` would make it vanish.
  if (!perk) return ''
  return `${perk.name}${perk.sourceSpecific ? ` (${perk.sourceSpecific})` : ''} - ${perk.description}`
}

/** Those of the last five turns. Journeys say nothing about a skill. */
function getRecentSkillChecks({ pastUpdates, engineState }: GameState) {
  // Cut to three before filtering, so a journey among the last three takes a place and no older
  // check moves up. At tick 10 a check of tick 6 counts and one of tick 5 doesn't.
  return pastUpdates.skillChecks
    .slice(-3)
    .filter(({ gameTick, action }) => gameTick > engineState.ticks - 5 && !action.includes('Travel'))
}
