import { user, type AITaskParams, type RunAITask } from '../../engine/ai/aiTask'
import { getRelevantMemories } from '../../engine/memory/retrieval'
import type { GameState } from '../../engine/records/gameState'
import type { Region } from '../../engine/records/place'
import { getIntercardinalDirection } from '../../engine/travel/map'
import type { WorldState } from '../../engine/world/worldState'
import { getPastStory } from '../state/storySoFar'
import { getRegionInstructions } from './regionInstructions'

/** A square of the realm's grid, counted east and north. */
export type Cell = readonly [x: number, y: number]

interface Neighbour {
  region: Region
  /** As seen from the new region. */
  direction: string
}

/** Asks the AI for the region at this cell, given those around it. */
export async function buildRegionRequest(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
  cell: Cell,
): Promise<AITaskParams> {
  const neighbours = findNeighbours(gameState, cell)
  const state = JSON.stringify(getRelevantState(gameState, worldState, neighbours), null, 2)
  const memories = await getRelevantMemories({
    gameState,
    worldState,
    runAITask,
    queryOrEmbedding: getMemoryQuery(worldState, neighbours),
    n: 5,
  })
  const messages = [
    `Here is the current state of the game in JSON:\n${state}`,
    memories.length > 0 && [loreHeader, ...memories.map(({ text }) => text)].join('\n'),
    getNoveltyNote(neighbours),
    `Recent Story Summary:\n${getPastStory(gameState, 8)}`,
    `Current Story:\n${gameState.messages.at(-1) ?? ''}`,
    namingNote,
  ]
  return {
    task: 'generateRegionDetails',
    instructions: getRegionInstructions(worldState.worldConfig.locationSettings),
    messages: messages.filter((message) => typeof message === 'string').map(user),
    devMode: gameState.gameSettings.devModels,
  }
}

function findNeighbours({ regions, partyState }: GameState, [x, y]: Cell): Neighbour[] {
  return Object.values(regions)
    .filter((region) => region.realm === partyState.currentRealm)
    .filter((region) => Math.abs(region.x - x) <= 1 && Math.abs(region.y - y) <= 1)
    .map((region) => ({
      region,
      direction: getIntercardinalDirection([x, y], [region.x, region.y]) ?? '',
    }))
}

function getRelevantState(
  { partyState, regions }: GameState,
  { worldConfig }: WorldState,
  neighbours: Neighbour[],
) {
  const { currentRealm, currentRegion, currentLocation } = partyState
  const adjacent = new Set(neighbours.map(({ region }) => region.name))
  return {
    worldBackground: worldConfig.storySettings.worldBackground,
    currentRealm,
    currentRegion,
    currentLocation,
    regions: Object.values(regions)
      .filter(({ name }) => !adjacent.has(name))
      .map(({ name }) => ({ name })),
    adjacentRegions: neighbours.map(({ direction, region: { name, basicInfo } }) => ({
      direction,
      name,
      basicInfo,
    })),
  }
}

const maxQueryLength = 500

function getMemoryQuery({ worldConfig }: WorldState, neighbours: Neighbour[]) {
  if (neighbours.length === 0) return worldConfig.storySettings.worldBackground
  const query = neighbours.map(({ region }) => `${region.name}: ${region.basicInfo}`).join(' ')
  return query.length > maxQueryLength ? `${query.slice(0, maxQueryLength - 3)}...` : query
}

const loreHeader = `
WORLD LORE CONTEXT:
Use the details that fit this region. Give context and explain them, since the players may not know them.
`.trimStart()

function getNoveltyNote(neighbours: Neighbour[]) {
  const note = 'IMPORTANT:\nCreate a completely new region.'
  if (neighbours.length === 0) return note
  const list = neighbours.map(({ direction, region }) => `${direction} - ${region.name}`)
  return [`${note} These neighboring regions exist already and must not be reused:`, ...list].join('\n')
}

const namingNote = `
CRITICAL:
- Never use the name of a place that appears in the world background or in an existing region.
- Invent entirely new names for the region and for its locations.
- Create interesting conflicts and dangers.`.trim()
