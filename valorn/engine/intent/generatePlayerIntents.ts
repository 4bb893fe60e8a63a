/*
 * Builds the request that turns the players' pending commands into intents, and leaves sending and
 * reading to askForIntents. Along with the commands go the NPCs that may be meant and the places
 * that may be named, so that the AI can answer with names the engine knows.
 */
import type { RunAITask } from '../ai/aiTask'
import { getNearbyNPCs } from '../npcs/roster'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import { findLocationByName, getDistance, getLocationMemoryText } from '../travel/map'
import { getPendingCommands } from '../turn/turnRecords'
import { askForIntents } from './askForIntents'
import { playerIntentInstructions } from './intentInstructions'

/** Reads the players' typed commands as intents. */
export function generatePlayerIntents(gameState: GameState, runAITask: RunAITask) {
  return askForIntents(gameState, runAITask, {
    task: 'generatePlayerIntents',
    instructions: playerIntentInstructions,
    getRelevantState,
  })
}

function getRelevantState(gameState: GameState) {
  const { partyState, locations } = gameState
  // Dead NPCs stay in this list, unlike in the request for NPC intents, since a player may still
  // act on a body, for example to loot it.
  return {
    playerActions: getPendingCommands(gameState),
    currentLocation: partyState.currentLocation,
    nearbyNPCs: Object.values(getNearbyNPCs(gameState)).map((npc) => ({
      name: npc.name,
      currentHP: `${npc.hpCurrent}/${npc.hpMax}`,
      status: npc.status || undefined,
      basicInfo: npc.detailType === 'detailed' ? npc.basicInfo : undefined,
    })),
    relevantLocations: getRelevantPlaces(gameState),
    nearbyLocations: getPlacesOfRegion(gameState),
    nearbyAreas: findLocationByName(locations, partyState.currentLocation)?.areas ?? [],
  }
}

/** Places that earlier steps found fitting, each once. */
function getRelevantPlaces({ systemResults, pastUpdates, locations, partyState }: GameState) {
  const found = systemResults.intent.relevantLocations?.map(({ name }) => name) ?? []
  // A name without an entry on the map is still passed on, as a bare line such as "- Old Mill",
  // only without direction and distance.
  return deduplicateLocations([...found, ...pastUpdates.travelIntents]).map((name) => {
    const place = getEntry(locations, name)
    return place ? getLocationMemoryText(place, partyState.currentCoordinates) : `- ${name}`
  })
}

/**
 * Compares whole strings, so "Old Mill" and "old mill" both stay. The first of equal names keeps
 * its position.
 */
export function deduplicateLocations(names: string[]) {
  return [...new Set(names)]
}

/** The nearest first. */
function getPlacesOfRegion({ locations, partyState }: GameState) {
  const { currentRegion, currentLocation, currentCoordinates } = partyState
  // The distance is worked out once per place and carried along for sorting. The current location
  // is left out because it has its own member in the request.
  return Object.values(locations)
    .filter(({ region, name }) => region === currentRegion && name !== currentLocation)
    .map((place) => ({ place, distance: getDistance(currentCoordinates, [place.x, place.y]) }))
    .sort((a, b) => a.distance - b.distance)
    .map(({ place }) => getLocationMemoryText(place, currentCoordinates))
}
