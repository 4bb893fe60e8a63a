/*
 * Reads from the AI's answer where the story left the party, and then applies that to the game.
 * generateLocationUpdates asks and returns results without moving anybody; updateLocationState
 * takes them later and changes the party, the map and the NPCs in place. A journey planned by the
 * engine outranks the answer: the AI can name a new place at its end, but can send the party
 * elsewhere only when it neither traveled nor moved.
 */
import { answerText, type RunAITask } from '../../engine/ai/aiTask'
import {
  parseJsonResponse,
  readChoice,
  readFlag,
  readName,
  readOneOrMoreTexts,
  readRecord,
  readText,
  type AnswerRecord,
} from '../../engine/ai/answers'
import { mentionedIn, nameMatch } from '../../engine/characters/names'
import { getNGPlusXPMultiplier } from '../../engine/characters/progression'
import { generateEmbedding, getEmbeddingUUID } from '../../engine/memory/embeddings'
import { setEntry } from '../../engine/records/entries'
import type { GameState } from '../../engine/records/gameState'
import type { NPC } from '../../engine/records/npc'
import type { Location } from '../../engine/records/place'
import type { LocationUpdateResults } from '../../engine/records/stateUpdates'
import type { TravelResults } from '../../engine/records/turnResults'
import {
  degreesToIntercardinal,
  findLocationByName,
  findPlaceMeant,
  findRegionByName,
  getDistance,
  getLocationMemoryText,
} from '../../engine/travel/map'
import { roundDown } from '../../engine/rounding'
import type { WorldState } from '../../engine/world/worldState'
import { buildLocationRequest, findWhereabouts, type Whereabouts } from './locationRequest'

/** Where the story left the party, and who came along. Never fails. */
export async function generateLocationUpdates(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<LocationUpdateResults> {
  const { gameSettings, partyState } = gameState
  const { currentLocation, currentLocationArea } = partyState
  const whereabouts = findWhereabouts(gameState)
  if (!whereabouts) return { currentLocation, currentLocationArea, followNPCs: [] }

  try {
    const request = buildLocationRequest(gameState, worldState, whereabouts)
    if (gameSettings.devLogging) console.log(request.messages)
    const answer = await runAITask(request)
    if (gameSettings.devLogging) console.log('Location Update Generation Response:', answer)
    const updates = readRecord(parseJsonResponse(answerText(answer), 'location-updates'))
    // The await is needed: without it a failure in readLocationUpdates would reach the caller
    // instead of the catch below.
    return await readLocationUpdates(gameState, worldState, whereabouts, updates, runAITask)
  } catch (error) {
    console.error('Error generating location updates:', error)
    // Falls back to the place where the engine says the turn ended, with the old area and no
    // followers.
    return {
      currentLocation: whereabouts.place?.name ?? currentLocation,
      currentLocationArea,
      followNPCs: [],
    }
  }
}

/** Fails when the party has come upon a place that the answer doesn't name. */
async function readLocationUpdates(
  gameState: GameState,
  worldState: WorldState,
  whereabouts: Whereabouts,
  answer: AnswerRecord,
  runAITask: RunAITask,
): Promise<LocationUpdateResults> {
  const { place, isTraveling, isMoving } = whereabouts
  const name = readName(answer.currentLocation)
  const known = findPlaceMeant(gameState.locations, name)
  const wasMoved = readFlag(answer.movedExternal) ?? false
  // An outside force counts just when the party did neither of the two itself and the place is on
  // the map. Otherwise the engine's own place stands, whatever the answer says.
  const end = wasMoved && !isTraveling && !isMoving && known ? known : place

  const results: LocationUpdateResults = {
    currentLocation: end?.name ?? 'wilderness',
    currentLocationArea: readArea(gameState, end, answer.currentLocationArea),
    followNPCs: isTraveling || isMoving || wasMoved ? readOneOrMoreTexts(answer.followNPCs) : [],
  }
  // A new place is created solely after a journey that ended at no known place, and if the
  // answer's name is neither known nor 'wilderness'.
  if (!isTraveling || place || known || nameMatch(name, 'wilderness')) return results

  if (!name) throw new Error('The answer names no place')
  const newLocation = createPlace(gameState, worldState, whereabouts, name, readText(answer.description))
  // A second request to the AI. If it fails, the caller's fallback applies and the party arrives
  // without a new place.
  const embedding = await generateEmbedding(getLocationMemoryText(newLocation), runAITask)
  return { ...results, newLocation, embedding }
}

/**
 * In the spelling used before, and the old one when the party stays and the answer names none. With another one
 * the party would seem to have left everybody behind.
 */
function readArea({ partyState }: GameState, place: Location | undefined, answer: unknown) {
  const { currentLocation, currentLocationArea } = partyState
  // The party state still holds the location from before the turn here, so this tells whether the
  // party ends where it began.
  const stays = (place?.name ?? 'wilderness') === currentLocation
  // An answer that is no text keeps the old area even after a move, while a blank one does so just
  // when the party stays.
  if (typeof answer !== 'string' || (stays && !answer.trim())) return currentLocationArea
  const { areas = {}, visitedAreas = [] } = place ?? {}
  // The current area is offered first, then the visited ones, then those on the map. If the party
  // is at 'Pier', the answer 'PIER' gives 'Pier'; a name that matches none is taken as a new area.
  return readChoice(answer, [currentLocationArea, ...visitedAreas, ...Object.keys(areas)]) ?? answer.trim()
}

/**
 * The place gets the coordinates of the journey's end. It has no visitedAreas, so recordArea
 * passes over it.
 */
function createPlace(
  { engineState }: GameState,
  { worldConfig }: WorldState,
  { region, x, y }: Whereabouts,
  name: string,
  basicInfo: string,
): Location {
  return {
    name,
    basicInfo,
    complexityType: 'simple',
    detailType: 'basic',
    region: region.name,
    x,
    y,
    radius: worldConfig.locationSettings.simpleRadius,
    known: true,
    visited: true,
    lastVisitedTick: engineState.ticks,
    embeddingId: getEmbeddingUUID(),
  }
}

/** Moves the party, puts a place it came upon on the map, and finds out who is there. */
export function updateLocationState(
  gameState: GameState,
  _worldState: WorldState,
  locationUpdateResults: LocationUpdateResults,
): GameState {
  const { locations, partyState, systemResults } = gameState
  const { currentLocation, currentLocationArea, newLocation, embedding } = locationUpdateResults
  // The order of steps matters from here on: the area and the location must be set before the NPCs
  // are compared with them, and a new place must be on the map before it is looked up below.
  learnNamesFromStory(gameState)
  partyState.currentLocationArea = currentLocationArea

  const { travelResults } = systemResults.planning
  if (travelResults) arrive(gameState, travelResults)
  else moveTo(gameState, currentLocation)
  // This comes after arrive, which has just set the location to the end of the journey and would
  // otherwise overwrite the new name.
  if (newLocation) {
    partyState.currentLocation = newLocation.name
    addPlace(gameState, newLocation, embedding)
  }

  const place = findLocationByName(locations, partyState.currentLocation)
  // In the wilderness, or at a new place that found no room on the map, there is nothing to mark
  // as visited and nobody to bring near.
  if (!place) return gameState
  place.lastVisitedTick = gameState.engineState.ticks
  place.known = true
  recordArea(gameState, place, currentLocationArea)
  // NPCs are only ever switched to nearby here; those elsewhere keep the flag they had.
  for (const npc of Object.values(gameState.npcs)) if (isAt(npc, place, gameState)) npc.isNearby = true
  return gameState
}

/** Whatever the story mentions is known from now on. */
function learnNamesFromStory({ messages, locations, regions, realms }: GameState) {
  // Just the newest message is searched. The flag is never taken back, so a place once known stays
  // known.
  const isMentioned = mentionedIn(messages.at(-1) ?? '')
  for (const places of [locations, regions, realms]) {
    for (const [key, place] of Object.entries(places)) {
      if ([key, place.name].some(isMentioned)) place.known = true
    }
  }
}

function arrive(gameState: GameState, journey: TravelResults) {
  const { endLocation, endRegion, endX, endY, distance, direction } = journey
  const { engineState, partyState, uiState } = gameState
  partyState.currentLocation = endLocation
  enterRegion(gameState, endRegion, [endX, endY])
  // The party has been moved by now; the return merely skips the message, for less than 0.2 km and
  // at tick 0.
  if (distance < 0.2 || engineState.ticks === 0) return
  uiState.gameMessage += `\n\nTraveled ${distance.toFixed(1)} km ${degreesToIntercardinal(direction)}`
}

/** Something in the story took the party to a place on the map. */
function moveTo(gameState: GameState, name: string) {
  const { locations, partyState, uiState } = gameState
  const place = findLocationByName(locations, name)
  // A name that is not on the map, such as 'wilderness', changes nothing. The results name the
  // current place when nobody moved, so this check also keeps "Moved to" out of an ordinary turn.
  if (!place || place === findLocationByName(locations, partyState.currentLocation)) return
  partyState.currentLocation = place.name
  enterRegion(gameState, place.region, [place.x, place.y])
  uiState.gameMessage += `\n\nMoved to ${place.name}`
}

/** A portal may lead into another realm. */
function enterRegion({ regions, partyState }: GameState, name: string, coordinates: [number, number]) {
  partyState.currentRegion = name
  partyState.currentCoordinates = coordinates
  // A region without a realm of its own leaves the party in the realm it was in.
  partyState.currentRealm = findRegionByName(regions, name)?.realm ?? partyState.currentRealm
}

/** Only where the map has room for it. */
function addPlace({ locations, embeddings }: GameState, place: Location, embedding: number[] | undefined) {
  // Two places in a region may touch but not overlap: with radii of 2 and 5, a distance of 7 is
  // still allowed and 6.9 is not. Places of other regions aren't compared.
  const isTaken = Object.values(locations).some(
    (other) =>
      other.region === place.region &&
      getDistance([other.x, other.y], [place.x, place.y]) < other.radius + place.radius,
  )
  // Leaving here skips the embedding too, so none is stored for a place that isn't on the map.
  if (isTaken) return
  setEntry(locations, place.name, place)
  if (embedding && place.embeddingId) embeddings[place.embeddingId] = embedding
}

const newAreaXP = 10

/** An area counts as visited, and earns everybody something, when the place's secrets tell of it. */
function recordArea(gameState: GameState, { visitedAreas, hiddenInfo }: Location, area: string) {
  // A place that keeps no list of visited areas earns nothing, and an area already in the list
  // doesn't pay twice, whatever its case.
  if (!area || !visitedAreas || visitedAreas.some((visited) => nameMatch(visited, area))) return
  if (!mentionedIn(hiddenInfo ?? '')(area)) return
  // This is the list of the place itself, so the push is what stops the next visit from earning
  // again.
  visitedAreas.push(area)
  for (const player of Object.values(gameState.players)) {
    // The multiplier is worked out for each player; at a multiplier of 1 the gain is the full 10.
    player.characterXPGain += roundDown(newAreaXP * getNGPlusXPMultiplier(gameState, player))
  }
}

/** In a complex place people keep to their area. */
function isAt({ lastLocation, lastArea }: NPC, { complexityType }: Location, { partyState }: GameState) {
  // The wilderness is ruled out first, since two parties there may share the name without being in
  // the same spot.
  if (complexityType === 'wilderness' || !nameMatch(lastLocation, partyState.currentLocation)) return false
  return complexityType === 'simple' || nameMatch(lastArea, partyState.currentLocationArea)
}
