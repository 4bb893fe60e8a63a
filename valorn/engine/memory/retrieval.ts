/*
 * Picks what is worth recalling for a text or a vector. A text is first turned into a vector, then
 * everything that can be recalled is gathered into one pool, scored and sorted by likeness.
 * Entries named in the text go in front, the list is cut to size, and the survivors are put in
 * order of time. What is returned are copies or newly built entries, so scores and ticks of use
 * don't reach the stored records.
 */
import type { RunAITask } from '../ai/aiTask'
import { mentionedIn } from '../characters/names'
import { getNPCMemoryText } from '../npcs/roster'
import { getRandomElements } from '../picks'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import type { Location } from '../records/place'
import type { Memory } from '../records/story'
import { getLocationMemoryText } from '../travel/map'
import type { WorldState } from '../world/worldState'
import { generateEmbedding } from './embeddings'
import { getSimilarity } from './similarity'

/** A memory found by its vector has a score, one found by a name in the query has none. */
export type RetrievedMemory = Memory & { score?: number }

/** When a selection is randomised, it is drawn from this many of the best. */
const randomRange = 10

/** The places whose texts are most like the vector. */
export function getRelevantLocations(
  gameState: GameState,
  worldState: WorldState,
  vector: number[],
  n = 3,
): (Location & { score: number })[] {
  const getScore = scoreAgainst(vector, worldState, gameState)
  // The score and the current tick go onto a copy, so being found here doesn't mark the stored
  // place as visited.
  return Object.values(gameState.locations)
    .map((location) => ({ location, score: getScore(location.embeddingId) }))
    .sort((a, b) => b.score - a.score)
    .slice(0, n)
    .map(({ location, score }) => ({ ...location, score, lastVisitedTick: gameState.engineState.ticks }))
}

/** Memories, lore, NPCs and places most like a text or vector, oldest first. Works without a game too. */
export async function getRelevantMemories({
  gameState,
  worldState,
  runAITask,
  queryOrEmbedding,
  n,
  ignoreSummaries = true,
  randomizeAfterTopN = 0,
}: {
  gameState?: GameState
  worldState: WorldState
  runAITask: RunAITask
  queryOrEmbedding: string | number[] | undefined
  n: number
  ignoreSummaries?: boolean
  randomizeAfterTopN?: number
}): Promise<RetrievedMemory[]> {
  // Covers undefined, an empty text and an empty vector alike, before the service is asked for
  // anything.
  if (!queryOrEmbedding?.length) return []
  const isText = typeof queryOrEmbedding === 'string'
  const vector = isText ? await generateEmbedding(queryOrEmbedding, runAITask) : queryOrEmbedding

  const pool = getPool(gameState, worldState)
  // A memory whose text equals a summary isn't removed but scored 0, so it can still fill a place
  // when little else is there. Without a game the set is empty.
  const told = new Set(ignoreSummaries ? gameState?.summaries.map(({ summary }) => summary) : [])
  const getScore = scoreAgainst(vector, worldState, gameState)
  const ranked: RetrievedMemory[] = pool
    .map((memory) => ({ ...memory, score: told.has(memory.text) ? 0 : getScore(memory.embeddingId) }))
    .sort((a, b) => b.score - a.score)
  // Has to come after the sort, because these entries have no score to compare. A query given as a
  // vector contains no names to look for.
  if (gameState && isText) ranked.unshift(...getNamedInQuery(gameState, queryOrEmbedding))

  const lastUsedTick = gameState?.engineState.ticks ?? 0
  // The limit is at most half of the pool: asking for 9 from a pool of 5 gives 2. Named entries
  // don't enlarge the pool, but they take up places. A missing tick sorts as 0, the oldest.
  return select(ranked, Math.min(n, Math.floor(pool.length / 2)), randomizeAfterTopN)
    .sort((a, b) => (a.gameTick || 0) - (b.gameTick || 0))
    .map((memory) => ({ ...memory, lastUsedTick }))
}

/**
 * With a limit of 5 and `randomizeAfter` at 2, the first two are kept and three more are drawn
 * from ranks 3 to 10. At 0 it is a plain cut. The entries before `randomizeAfter` are kept even
 * when the limit is smaller, and the lower bound of 0 then keeps the number to draw from going
 * negative.
 */
function select(ranked: RetrievedMemory[], limit: number, randomizeAfter: number) {
  if (randomizeAfter <= 0) return ranked.slice(0, limit)
  const others = ranked.slice(randomizeAfter, randomRange)
  return [
    ...ranked.slice(0, randomizeAfter),
    ...getRandomElements(others, Math.max(0, limit - randomizeAfter)),
  ]
}

/** Scores a stored vector by its id. Where both have the id, the world's vector counts. */
function scoreAgainst(vector: number[], { worldConfig }: WorldState, gameState?: GameState) {
  return (embeddingId: string | undefined) =>
    getSimilarity(
      vector,
      getEntry(worldConfig.embeddings, embeddingId) ?? getEntry(gameState?.embeddings, embeddingId),
    )
}

/**
 * Gathers all that can be ranked. The order counts when scores tie, since sorting keeps it:
 * memories come before lore, then NPCs, then places. NPCs and places without an `embeddingId` are
 * left out, so they don't raise the limit of half the pool either.
 */
function getPool(gameState: GameState | undefined, { worldConfig }: WorldState): Memory[] {
  const now = gameState?.engineState.ticks ?? 0
  // Lore with tick 0 or none is known from the start. At tick 50, lore for tick 51 is still held
  // back, and without a game only the lore known from the start is left.
  const lore = (worldConfig.worldLore ?? []).filter(({ gameTick }) => !gameTick || gameTick <= now)
  if (!gameState) return lore
  return [
    ...gameState.memoryBank.memories,
    ...lore,
    ...Object.values(gameState.npcs)
      .filter(({ embeddingId }) => embeddingId)
      .map(rememberNPC),
    ...Object.values(gameState.locations)
      .filter(({ embeddingId }) => embeddingId)
      .map((location) => rememberLocation(location, gameState)),
  ]
}

/**
 * Unlike the pool, this also takes NPCs and places without a vector, because being named is
 * enough. NPCs come first, so they win when the limit is tight.
 */
function getNamedInQuery(gameState: GameState, query: string) {
  const isMentioned = mentionedIn(query)
  const isNamed = ({ name }: { name: string }) => isMentioned(name)
  return [
    ...Object.values(gameState.npcs).filter(isNamed).map(rememberNPC),
    ...Object.values(gameState.locations)
      .filter(isNamed)
      .map((location) => rememberLocation(location, gameState)),
  ]
}

function rememberNPC(npc: NPC): Memory {
  return remember('npc', getNPCMemoryText(npc), npc.lastSeenTick, npc.embeddingId)
}

function rememberLocation(location: Location, { partyState }: GameState): Memory {
  // The text depends on where the party stands, as it tells direction and distance, so it is
  // written anew for each query.
  const text = getLocationMemoryText(location, partyState.currentCoordinates)
  return remember('location', text, location.lastVisitedTick, location.embeddingId)
}

/**
 * Gives NPCs and places the shape of a memory so that they can be ranked and sorted with the
 * others. Without a tick they count as 0 and come out among the oldest.
 */
function remember(type: string, text: string, tick = 0, embeddingId = ''): Memory {
  return { type, text, embeddingId, gameTick: tick, lastUsedTick: tick }
}
