/*
 * Picks the one instruction that tells the storyteller what to narrate this turn. The pending
 * commands are searched by type, and a fixed order of cases decides: a developer's command, a
 * question, a fast-forward, an encounter, a journey, and last the players' ordinary actions. The
 * first case that applies wins and the others add nothing to the instruction. Encounters and
 * journeys come from the planning results in the game state, so planning has to be done before
 * this runs.
 */
import { getPlayer, getShownName } from '../../engine/characters/findCharacter'
import type { Command, CommandType } from '../../engine/records/command'
import { getEntry } from '../../engine/records/entries'
import type { GameState } from '../../engine/records/gameState'
import { degreesToIntercardinal, isTraveling } from '../../engine/travel/map'
import { getPlayerActionDescriptions } from './actionLines'
import { dmConfigs } from './personas'
import { neutralAskPrompt } from './personas/askPrompt'

/** The main instruction of the story request, by the kind of command that is pending. */
export function getMainStoryInstruction(gameState: GameState, pendingCommands: Command[]): string {
  const { travelResults, encounterResults } = gameState.systemResults.planning
  const devCommand = findDevCommand(pendingCommands)
  const question = findAskDMCommand(pendingCommands)

  // The order matters when several commands are pending: with a dev command and a question in the
  // same turn, only the dev command reaches the storyteller.
  if (devCommand) return `${devInstruction} ${getDevInstructions(devCommand)}`
  if (question) return answerQuestion(gameState, question)
  if (findFastForwardCommand(pendingCommands)) return fastForwardInstruction
  // Comes before the journey, so when a trip is interrupted, the encounter is told and the travel
  // description is left out.
  if (encounterResults) return tellEncounter(gameState, pendingCommands, encounterResults)
  // Both conditions are needed. A journey without a description falls through to the ordinary
  // actions.
  if (isTraveling(gameState) && travelResults?.description) return tellJourney(travelResults.description)
  return tellActions(gameState, pendingCommands)
}

/**
 * Each finder returns the first command of its type, or undefined if there is none.
 */
function finderOf(type: CommandType) {
  return (pendingCommands: Command[]) => pendingCommands.find((command) => command.type === type)
}

const findDevCommand = finderOf('Dev')
const findAskDMCommand = finderOf('AskDM')
const findTravelCommand = finderOf('Travel')
const findFastForwardCommand = finderOf('FastForward')

/** Whether a text holds a developer's command, which the storyteller must follow. */
export function isForDevelopers(text: string) {
  // Matches anywhere in the text and in any case, so "Please /DEV: heal" counts too.
  return text.toLowerCase().includes('/dev')
}

const devInstruction =
  'Dev commands must be followed exactly as they are given. Narrate the result of this dev command:'

/** What follows the colon of "/dev: ", or the whole text without the "/dev". */
export function getDevInstructions({ type, input }: Command) {
  // Any other type gives an empty string, even if its text holds "/dev".
  if (type !== 'Dev') return ''
  const text = input.replace('/dev', '')
  // "/dev: heal Ana" becomes ": heal Ana", and the part after the colon gives "heal Ana". "/dev
  // heal Ana" has no colon, so the fallback trims the whole rest to the same words.
  return text.split(':')[1]?.trim() || text.trim()
}

function answerQuestion(gameState: GameState, { player, input }: Command) {
  // An unknown persona, or one without its own prompt for questions, falls back to the neutral
  // prompt.
  const persona = getEntry(dmConfigs, gameState.gameSettings.selectedAIDM)
  return `${persona?.askAIPrompt ?? neutralAskPrompt}\n\n${getShownName(gameState, player)}'s action--${input}`
}

const fastForwardInstruction =
  'Narrate the next hours or days in fast-forward. Begin with the events of the recent story, and end at the moment when the players are free from captivity (if they are restrained) or awake (if they are unconscious). Let it read naturally and continuously.'

function tellEncounter(gameState: GameState, pendingCommands: Command[], encounter: string) {
  const way = describeWay(gameState, pendingCommands)
  return `Storyteller Note: Narrate how the players travel ${way}. Then narrate how they have this encounter: ${encounter}`
}

function describeWay({ systemResults, partyState }: GameState, pendingCommands: Command[]) {
  const { travelResults } = systemResults.planning
  const plan = findTravelCommand(pendingCommands)?.input
  // Without travel results only the Travel command's text can tell the way: "go north" gives
  // "based on their plan to go north".
  if (!travelResults) return plan ? `based on their plan to ${plan}` : 'away from their current location'

  const { direction } = travelResults
  // Compared with undefined rather than tested for truth, because 0 is a valid direction and would
  // otherwise count as missing.
  const heading =
    direction === undefined ? plan && `(${plan})` : `heading ${degreesToIntercardinal(direction)}`
  // From "Mill", with no direction and the plan "reach the coast", this gives "away from Mill
  // (reach the coast)". With neither, the trim removes the space left at the end.
  return `away from ${partyState.currentLocation || 'their current position'} ${heading ?? ''}`.trim()
}

function tellJourney(description: string) {
  return `Narrate in several paragraphs the party's journey to its new location, starting from the most recent story. ${description} When the party arrives, narrate what it sees. Assume that the players know nothing of the place but what they can see.`
}

function tellActions(gameState: GameState, pendingCommands: Command[]) {
  for (const { player } of pendingCommands) getPlayer(gameState, player)
  const descriptions = getPlayerActionDescriptions(gameState, pendingCommands)
  // Missing or blank descriptions leave nothing to narrate, so the storyteller gets a free hand
  // with the plot but not with the players' choices.
  if (!descriptions?.trim()) {
    return 'Move the plot forward without making choices for the players, and give them new hooks to interact with.'
  }
  // The count is of commands, not of players: two commands from one player also get the wording
  // for a joint story.
  const instruction =
    pendingCommands.length === 1
      ? "Narrate the result of the player's actions, together with the actions of NPCs where they add to the story. Weave them together while you move the story forward."
      : 'Narrate one cohesive story that weaves together the actions of all the players and any actions of NPCs. Show how they affect each other and interact.'
  return `${instruction}\n${descriptions}`
}
