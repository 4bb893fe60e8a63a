/*
 * Chooses one complex place that has no details yet, asks the AI for its layout and secrets, and
 * merges them into a new place record. The choice runs first and may end the call without a
 * request. After that, building the prompt, asking and reading all happen inside one try block, so
 * an answer that readDetails rejects leads to undefined and the place stays as it was. The caller
 * has to store the returned newLocation, because it is not put into the game state here.
 */
import { answerText, user, type RunAITask } from '../../engine/ai/aiTask'
import {
  parseJsonResponse,
  readName,
  readOneOrMoreTexts,
  readRecord,
  readRecords,
  readText,
} from '../../engine/ai/answers'
import { mentions, nameMatch } from '../../engine/characters/names'
import { setEntry } from '../../engine/records/entries'
import type { GameState } from '../../engine/records/gameState'
import type { Location } from '../../engine/records/place'
import type { LocationDetailsResult } from '../../engine/records/turnResults'
import { findLocationByName } from '../../engine/travel/map'
import type { WorldState } from '../../engine/world/worldState'
import { getPastStory } from '../state/storySoFar'
import { getLocationDetailInstructions } from './locationDetailInstructions'

/** The areas and secrets of the complex place the party stands in or heads for. Never fails. */
export async function generateLocationDetails(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<LocationDetailsResult | undefined> {
  const location = getLocationToGenerate(gameState)
  if (!location) return undefined
  const { devLogging, devModels } = gameState.gameSettings
  try {
    const answer = await runAITask({
      task: 'generateLocationDetails',
      instructions: getLocationDetailInstructions(),
      messages: buildMessages(gameState, worldState, location),
      devMode: devModels,
    })
    // Logged before it is read, so that an answer without a layout can still be inspected.
    if (devLogging) console.log('Location details response', answer)
    // The details are spread last and so replace the old areas, visitedAreas, hiddenInfo and
    // detailType. Other fields, such as the name and the coordinates, come from the existing place
    // whatever the AI wrote.
    return { newLocation: { ...location, ...readDetails(answerText(answer)) } }
  } catch (error) {
    console.error(error)
    console.log('Returning null for location details')
    return undefined
  }
}

/** The goal of the journey comes first. Simple places have no areas to write. */
function getLocationToGenerate({ locations, systemResults, partyState }: GameState) {
  // There may be no journey, in which case the first name is undefined and the lookup is left to
  // the second.
  const names = [systemResults.planning.travelResults?.endLocation, partyState.currentLocation]
  // A goal that is unknown, simple or already detailed does not end the search: the place where
  // the party stands is tried next.
  return names
    .map((name) => findLocationByName(locations, name))
    .find((place) => place?.detailType === 'basic' && place.complexityType === 'complex')
}

function buildMessages(gameState: GameState, worldState: WorldState, location: Location) {
  const { messages } = gameState
  const state = JSON.stringify(getRelevantState(gameState, worldState, location), null, 2)
  // Searches the whole story and not just its recent part, so an early mention of the place still
  // reaches the AI.
  const references = messages.filter((message) => mentions(message, location.name))
  return [
    user(`Here is the current state of the game in JSON:\n${state}`),
    user(`Past Location References:\n${references.join('\n')}`),
    user(`Recent Story Summary:\n${getPastStory(gameState, 8)}`),
    user(`Current Story:\n${messages.at(-1) ?? ''}`),
    user('<location-details>'),
  ]
}

function getRelevantState(
  { players, partyState }: GameState,
  { worldConfig }: WorldState,
  { name }: Location,
) {
  const { currentCoordinates, currentLocation, currentLocationArea } = partyState
  const isHere = nameMatch(name, currentLocation)
  // The area where the party stands is requested by name, so that the new layout can include it.
  // It applies only when the place being written is the current one; for a distant goal the list
  // is empty.
  return {
    worldBackground: worldConfig.storySettings.worldBackground,
    locationToGenerate: name,
    players,
    currentPlayerCoordinates: currentCoordinates,
    locationDifficultyTiers: worldConfig.locationSettings.locationDifficultyTiers,
    requiredSubAreas: isHere && currentLocationArea ? [currentLocationArea] : [],
  }
}

/** Fails when the answer holds no layout. */
function readDetails(text: string): Partial<Location> {
  const { locationDetails } = readRecord(parseJsonResponse(text, 'location-details'))
  const { layout, inhabitants, history, importantItems } = readRecord(readRecord(locationDetails).hiddenInfo)
  // An empty list is accepted and gives a detailed place without areas. The other three fields are
  // optional, and a missing one leaves its label with nothing behind it.
  if (!Array.isArray(layout)) throw new Error('The location has no layout')

  const rooms = readRecords(layout)
    .map(({ name, description }) => ({ name: readName(name), description: readText(description) }))
    .filter(({ name }) => name)
  const areas: Record<string, string> = {}
  // Rooms that share a name collapse into one area with the last description: "Dusty." followed by
  // "Very dusty." leaves "Very dusty.".
  for (const { name, description } of rooms) setEntry(areas, name, description)
  // The secrets are kept as one text with four labelled lines. History is joined with spaces
  // because it is prose, inhabitants and items with commas because they are lists.
  const hiddenInfo = [
    `Inhabitants: ${readOneOrMoreTexts(inhabitants).join(', ')}`,
    `Layout: ${JSON.stringify(rooms)}`,
    `History: ${readOneOrMoreTexts(history).join(' ')}`,
    `Important Items: ${readOneOrMoreTexts(importantItems).join(', ')}`,
  ]
  // Marking the place as detailed keeps getLocationToGenerate from choosing it again once it is
  // stored. The visited areas start empty, since the old names need not occur in the new layout.
  return { hiddenInfo: hiddenInfo.join('\n'), detailType: 'detailed', areas, visitedAreas: [] }
}
