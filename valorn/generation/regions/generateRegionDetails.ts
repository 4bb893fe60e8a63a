import { answerText, type RunAITask } from '../../engine/ai/aiTask'
import {
  parseJsonResponse,
  readChoice,
  readName,
  readNumber,
  readRecord,
  readRecords,
  readText,
  type AnswerRecord,
} from '../../engine/ai/answers'
import { findKey } from '../../engine/characters/names'
import { generateEmbedding, getEmbeddingUUID } from '../../engine/memory/embeddings'
import type { GameState } from '../../engine/records/gameState'
import type { Location, Region } from '../../engine/records/place'
import type { RegionDetailsResults } from '../../engine/records/turnResults'
import type { WorldConfig } from '../../engine/records/worldConfig'
import { findRegionByName, getLocationMemoryText } from '../../engine/travel/map'
import type { WorldState } from '../../engine/world/worldState'
import { buildRegionRequest, type Cell } from './regionRequest'

/** A region beyond the nearest edge of the map; nothing when there is one, or the AI gives none. */
export async function generateRegionDetails(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<RegionDetailsResults | undefined> {
  const cell = getTargetCell(gameState, worldState)
  if (hasRegionAt(gameState, cell)) return undefined

  const request = await buildRegionRequest(gameState, worldState, runAITask, cell)
  try {
    const answer = await runAITask(request)
    if (gameState.gameSettings.devLogging) console.log('Region details response', answer)
    const details = readRecord(parseJsonResponse(answerText(answer), 'region-details'))
    const newRegion = readRegion(details, gameState, cell)
    const regionLocations = readLocations(details, newRegion, worldState.worldConfig.locationSettings)
    return {
      newRegion,
      embedding: await generateEmbedding(getLocationMemoryText(newRegion), runAITask),
      regionLocations,
      locationEmbeddings: await Promise.all(
        regionLocations.map((place) => generateEmbedding(getLocationMemoryText(place), runAITask)),
      ),
    }
  } catch (error) {
    console.error(error)
    console.log('Returning no region details')
    return undefined
  }
}

/** The cell behind the edge that the party is nearest to; on a tie north, south, east, west. */
function getTargetCell({ regions, partyState }: GameState, { worldConfig }: WorldState): Cell {
  const region = findRegionByName(regions, partyState.currentRegion)
  if (!region) return [0, 0]
  const [x = 0, y = 0] = partyState.currentCoordinates ?? []
  const half = worldConfig.locationSettings.regionSize / 2
  const edges: { distance: number; cell: Cell }[] = [
    { distance: half - y, cell: [region.x, region.y + 1] },
    { distance: y + half, cell: [region.x, region.y - 1] },
    { distance: half - x, cell: [region.x + 1, region.y] },
    { distance: x + half, cell: [region.x - 1, region.y] },
  ]
  return edges.reduce((nearest, edge) => (edge.distance < nearest.distance ? edge : nearest)).cell
}

function hasRegionAt({ regions, partyState }: GameState, [x, y]: Cell) {
  return Object.values(regions).some(
    (region) => region.realm === partyState.currentRealm && region.x === x && region.y === y,
  )
}

/** Fails when the region has no name, or that of another one. */
function readRegion(details: AnswerRecord, { regions, partyState }: GameState, [x, y]: Cell): Region {
  const name = readName(details.name)
  if (!name) throw new Error('The region has no name')
  if (findKey(regions, name, (region) => region.name)) throw new Error(`There is a region ${name} already`)
  return {
    name,
    basicInfo: readText(details.basicInfo),
    x,
    y,
    realm: partyState.currentRealm,
    embeddingId: getEmbeddingUUID(),
  }
}

/** Fails when there is no list of places. One that has no name, or no point on the map, is left out. */
function readLocations(
  { locations }: AnswerRecord,
  region: Region,
  { regionSize, complexRadius, simpleRadius }: WorldConfig['locationSettings'],
): Location[] {
  if (!Array.isArray(locations)) throw new Error('The region has no list of locations')
  /** A place beyond the edge could never be reached. */
  const keepInside = (value: number) =>
    Math.min(Math.floor(regionSize / 2), Math.max(-Math.ceil(regionSize / 2), value))

  return readRecords(locations).flatMap((answer) => {
    const name = readName(answer.name)
    const [x, y, radius = 0] = [answer.x, answer.y, answer.radius].map(readNumber)
    if (!name || x === undefined || y === undefined) return []
    const complexityType = readChoice(answer.complexityType, ['simple', 'complex'] as const) ?? 'simple'
    return {
      name,
      basicInfo: readText(answer.basicInfo),
      complexityType,
      detailType: 'basic',
      x: keepInside(x),
      y: keepInside(y),
      radius: radius > 0 ? radius : complexityType === 'complex' ? complexRadius : simpleRadius,
      region: region.name,
      embeddingId: getEmbeddingUUID(),
    } satisfies Location
  })
}
