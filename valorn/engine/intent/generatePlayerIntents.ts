import { answerText, user, type RunAITask } from '../ai/aiTask'
import { getNearbyNPCs } from '../npcs/roster'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { IntentResults } from '../records/turnResults'
import { findLocationByName, getDistance, getLocationMemoryText } from '../travel/map'
import { getPendingCommands } from '../turn/turnRecords'
import { playerIntentInstructions } from './intentInstructions'
import { createDefaultIntentResult, hasDevCommand, processIntentResponse } from './intentRules'

/** Reads the players' typed commands as intents. Never fails. */
export async function generatePlayerIntents(
  gameState: GameState,
  runAITask: RunAITask,
): Promise<IntentResults> {
  const { devLogging, devModels } = gameState.gameSettings
  if (hasDevCommand(gameState)) return createDefaultIntentResult()
  try {
    const answer = await runAITask({
      task: 'generatePlayerIntents',
      instructions: playerIntentInstructions,
      messages: [
        user(
          `Here is the current state of the game in JSON:\n${JSON.stringify(getRelevantState(gameState), null, 2)}`,
        ),
        user('JSON Result:'),
        user(['Recent Story:', ...gameState.messages.slice(-2)].join('\n')),
      ],
      devMode: devModels,
    })
    if (devLogging) console.log('Player intents response', answer)
    return processIntentResponse(answerText(answer))
  } catch (error) {
    if (devLogging) console.error('Error in generatePlayerIntents:', error)
    return createDefaultIntentResult()
  }
}

function getRelevantState(gameState: GameState) {
  const { partyState, locations } = gameState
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
  return deduplicateLocations([...found, ...pastUpdates.travelIntents]).map((name) => {
    const place = getEntry(locations, name)
    return place ? getLocationMemoryText(place, partyState.currentCoordinates) : `- ${name}`
  })
}

export function deduplicateLocations(names: string[]) {
  return [...new Set(names)]
}

/** The nearest first. */
function getPlacesOfRegion({ locations, partyState }: GameState) {
  const { currentRegion, currentLocation, currentCoordinates } = partyState
  return Object.values(locations)
    .filter(({ region, name }) => region === currentRegion && name !== currentLocation)
    .map((place) => ({ place, distance: getDistance(currentCoordinates, [place.x, place.y]) }))
    .sort((a, b) => a.distance - b.distance)
    .map(({ place }) => getLocationMemoryText(place, currentCoordinates))
}
