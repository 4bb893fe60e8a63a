import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { Location } from '../records/place'
import type { Memory } from '../records/story'
import type { WorldState } from '../world/worldState'

/** The places whose texts are most like the vector. */
export function getRelevantLocations(
  gameState: GameState,
  worldState: WorldState,
  vector: number[],
  n = 3,
): (Location & { score: number })[] {
  throw new Error('not built yet')
}

/** Memories, lore, NPCs and places most like a text or vector, oldest first. Works without a game too. */
export async function getRelevantMemories(options: {
  gameState?: GameState
  worldState: WorldState
  runAITask: RunAITask
  queryOrEmbedding: string | number[] | undefined
  n: number
  ignoreSummaries?: boolean
  randomizeAfterTopN?: number
}): Promise<Memory[]> {
  throw new Error('not built yet')
}
