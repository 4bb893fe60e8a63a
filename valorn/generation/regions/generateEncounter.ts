import { answerText, user, type AITaskParams, type RunAITask } from '../../engine/ai/aiTask'
import { parseJsonResponse, readRecord, readTexts } from '../../engine/ai/answers'
import { pickRandom, shuffle } from '../../engine/picks'
import type { GameState } from '../../engine/records/gameState'
import type { Region } from '../../engine/records/place'
import { findRegionByName, getDistance } from '../../engine/travel/map'
import type { WorldState } from '../../engine/world/worldState'
import { ENCOUNTER_ELEMENTS } from './encounterElements'

/** What the party meets when a journey stops in the wilderness; empty when it doesn't. Never fails. */
export async function generateEncounter(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<string> {
  const { travelResults } = gameState.systemResults.planning
  if (!travelResults?.stoppedEarly || travelResults.endLocation !== 'wilderness') return ''
  try {
    const answer = await runAITask(buildRequest(gameState, worldState))
    if (gameState.gameSettings.devLogging) console.log('Encounter response', answer)
    const { encounters } = readRecord(parseJsonResponse(answerText(answer), 'encounters'))
    const encounter = pickRandom(readTexts(encounters))
    if (!encounter) throw new Error('No valid encounter generated')
    return encounter
  } catch (error) {
    console.error('Failed to generate an encounter:', error)
    return 'Create a random encounter for the player.'
  }
}

const instructions = `
# ROLE
You are an author and game designer. You make up what the player meets on a journey through the wilderness.

# TASK
Create 5 possible encounters from the given elements. Each of them is interesting, potentially dangerous, and open to meaningful interaction or conflict.

# ENCOUNTERS
- An encounter is a text of 2 to 3 sentences. It describes the place, anyone who is there, and the situation when the player arrives.
- The five encounters are distinct from each other.
- Four of the five are dangerous: they hold a conflict or an adversary.

# OUTPUT
Answer with valid JSON only, between "encounters" tags:
<encounters>{"encounters":["string","string","string","string","string"]}</encounters>
`.trim()

/** The party hasn't moved yet, so the region is the one it sets out from. */
function buildRequest(gameState: GameState, { worldConfig }: WorldState): AITaskParams {
  const region = findRegionByName(gameState.regions, gameState.partyState.currentRegion)
  const places = region ? describeNearbyPlaces(gameState, region) : []
  const races = Object.values(worldConfig.races).map(({ name, description }) => `${name}-${description}`)
  const messages = [
    `WORLD FOUNDATION:\nThis character exists within the following world:\n${worldConfig.storySettings.worldBackground}`,
    region && `Current Region: ${region.name}\nDescription: ${region.basicInfo}`,
    places.length > 0 && `Nearby Locations: ${places.join('\n')}`,
    `Available Races (consider including some of these):\n${shuffle(races).slice(0, 3).join('\n')}`,
    `Given Elements: \n- ${drawElements().join('\n- ')}`,
  ]
  return {
    task: 'generateEncounters',
    instructions,
    messages: messages.filter((message) => typeof message === 'string').map(user),
    devMode: gameState.gameSettings.devModels,
  }
}

/** The three nearest places of the region. */
function describeNearbyPlaces({ locations, partyState }: GameState, region: Region) {
  return Object.values(locations)
    .filter((place) => place.region === region.name)
    .map((place) => ({ place, distance: getDistance(partyState.currentCoordinates, [place.x, place.y]) }))
    .sort((a, b) => a.distance - b.distance)
    .slice(0, 3)
    .map(({ place }) => `${place.name} - ${place.basicInfo} (${place.complexityType} location)`)
}

function drawElements() {
  const elements = Object.entries(ENCOUNTER_ELEMENTS).flatMap(([category, names]) =>
    names.map((name) => `${category}: ${name}`),
  )
  return shuffle(elements).slice(0, 7)
}
