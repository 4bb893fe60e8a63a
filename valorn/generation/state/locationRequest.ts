/*
 * Works out where the party stands at the end of the turn and builds the request that asks the AI
 * where the story ends. findWhereabouts comes first, and its result steers the notes in the
 * prompt: travel, movement within a place and standing still each get their own wording. The same
 * result is used again when the answer is read, so the prompt and the reading agree on what the AI
 * may decide.
 */
import { user, type AITaskParams } from '../../engine/ai/aiTask'
import { getNearbyNPCs } from '../../engine/npcs/roster'
import type { GameState } from '../../engine/records/gameState'
import type { Location, Region } from '../../engine/records/place'
import { findLocationByName, findRegionByName, isMoving, isTraveling } from '../../engine/travel/map'
import type { WorldState } from '../../engine/world/worldState'
import { locationInstructions } from './locationInstructions'
import { getPastStory } from './storySoFar'

/** Where the party stands once the turn's journey is over. */
export interface Whereabouts {
  region: Region
  /** None in the wilderness. */
  place?: Location
  /**
   * Taken from the end of the journey if there was one, otherwise from the party's current
   * coordinates.
   */
  x: number
  y: number
  /**
   * The notes below test this flag before isMoving, so traveling wins if both are set.
   */
  isTraveling: boolean
  isMoving: boolean
}

/** Nothing when the party stands in no region. */
export function findWhereabouts(gameState: GameState): Whereabouts | undefined {
  const { systemResults, partyState, regions, locations } = gameState
  const { travelResults } = systemResults.planning
  // The results of the journey come first, because the party state still holds the old position
  // until updateLocationState has run.
  const region = findRegionByName(regions, travelResults?.endRegion ?? partyState.currentRegion)
  const [x, y]: (number | undefined)[] = travelResults
    ? [travelResults.endX, travelResults.endY]
    : partyState.currentCoordinates
  // Compared with undefined on purpose: 0 is a valid coordinate, and a party at 0, 0 would
  // otherwise count as nowhere.
  if (!region || x === undefined || y === undefined) return undefined
  return {
    region,
    place: findLocationByName(locations, travelResults?.endLocation ?? partyState.currentLocation),
    x,
    y,
    isTraveling: isTraveling(gameState),
    isMoving: isMoving(gameState),
  }
}

/** Asks the AI where the story ends. */
export function buildLocationRequest(
  gameState: GameState,
  worldState: WorldState,
  whereabouts: Whereabouts,
): AITaskParams {
  return {
    task: 'generateLocationUpdates',
    type: 'text',
    instructions: locationInstructions,
    messages: buildMessages(gameState, worldState, whereabouts),
    devMode: gameState.gameSettings.devModels,
  }
}

/**
 * The newest message is sent apart from the past story, since it tells where the party ended up.
 * The notes after it narrow down the answer, and the last message opens the tag that the answer is
 * parsed from.
 */
function buildMessages(gameState: GameState, worldState: WorldState, whereabouts: Whereabouts) {
  const state = JSON.stringify(getRelevantState(gameState, worldState, whereabouts), null, 2)
  return [
    user(
      `Current game state including current region, current region locations, and current location areas:\n${state}`,
    ),
    user(`Past Story:\n${getPastStory(gameState, 10)}`),
    user(`Recent story:\n${gameState.messages.at(-1) ?? ''}`),
    user(getMovementNote(gameState, whereabouts)),
    user(getPlaceNote(gameState, whereabouts)),
    user(getFollowersNote(gameState)),
    user('<location-updates>'),
  ]
}

/**
 * In the wilderness there is no place: JSON.stringify then leaves out currentLocation, and the
 * areas are an empty object.
 */
function getRelevantState(gameState: GameState, { worldConfig }: WorldState, { region, place }: Whereabouts) {
  return {
    worldBackground: worldConfig.storySettings.worldBackground,
    currentRegion: region.name,
    regionInfo: region.basicInfo,
    currentLocation: place?.name,
    currentLocationArea: gameState.partyState.currentLocationArea,
    regionLocations: Object.fromEntries(
      getPlacesOfRegion(gameState, region).map(({ name, basicInfo }) => [name, { basicInfo }]),
    ),
    locationAreas: place?.areas ?? {},
  }
}

function getPlacesOfRegion({ locations }: GameState, { name }: Region) {
  return Object.values(locations).filter((place) => place.region === name)
}

/**
 * When the party traveled or moved, the AI is told which flags to output. It has to judge for
 * itself whether an outside force was at work just when the party did neither, and that is also
 * the one case in which readLocationUpdates lets it change the location.
 */
function getMovementNote({ systemResults }: GameState, { isTraveling, isMoving }: Whereabouts) {
  if (isTraveling) {
    const destination = systemResults.planning.travelResults?.endLocation ?? ' the wilderness'
    return `The player used a movement action to travel to ${destination}. Output true for moveAction and false for movedExternal.`
  }
  return isMoving
    ? 'The player moved within the same location. Output true for moveAction and false for movedExternal.'
    : 'The player did not use a move action. Output false for moveAction. If the player was moved by an external force, output true for movedExternal. Otherwise, output false for movedExternal.'
}

function getPlaceNote(gameState: GameState, { region, place, isTraveling, isMoving }: Whereabouts) {
  // The one case in which the AI may invent a place. Its name must be new to the region, because a
  // known name makes readLocationUpdates put nothing on the map.
  if (isTraveling && !place) {
    return 'The player is not at a known location. If the location described in the story is noteworthy, output a new location name, area name, and description. If the location is not noteworthy, output "wilderness" for the location name and a more descriptive area name. Do not use the name of a location that is already in this region.'
  }
  // A journey without a place was dealt with above, so the "wilderness" fallback serves a party
  // that moves about while at no known place.
  if (isTraveling || isMoving) {
    const note = `Output ${place?.name ?? '"wilderness"'} as the current location. Then, output a name for the area of this location the player is in.`
    const areas = Object.keys(place?.areas ?? {})
    if (areas.length === 0) return note
    return `${note} You may use one of the following areas if appropriate:\n${areas.join(', ')}`
  }
  // The list offers the places of the party's region, while the reader of the answer accepts a
  // known place of another region too, such as the far end of a portal.
  const places = getPlacesOfRegion(gameState, region).map(({ name }) => name)
  return `If the location in the recent story does not match the current location due to the player being moved by an external force, output the location and area that the player is now in. Select a location from the following: ${places.join(', ')}. Then, output a name for the area the player was moved to. Otherwise, output the current location.`
}

function getFollowersNote(gameState: GameState) {
  const names = Object.values(getNearbyNPCs(gameState)).map(({ name }) => name)
  // Said outright, so that the AI isn't asked to choose from an empty list.
  if (names.length === 0) return 'No NPCs nearby. Output an empty list for follow NPCs.'
  return `Output which, if any, of the following NPCs followed the player:\n${names.join(', ')}`
}
