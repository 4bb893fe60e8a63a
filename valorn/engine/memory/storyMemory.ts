import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { MiscUpdateResults, PastSummaryResults, RecentSummaryResults } from '../records/stateUpdates'
import type { SendEvent } from '../turn/phase'
import type { WorldState } from '../world/worldState'

/** Summarises the messages since the last summary. */
export async function generateRecentSummary(
  gameState: GameState,
  runAITask: RunAITask,
): Promise<RecentSummaryResults> {
  throw new Error('not built yet')
}

/** Folds old summaries into one when they have grown too long; otherwise gives nothing. */
export async function generatePastSummary(
  gameState: GameState,
  runAITask: RunAITask,
): Promise<PastSummaryResults | undefined> {
  throw new Error('not built yet')
}

/** Stores the turn's summaries and memories, and forgets what the memory bank has no room for. */
export function updateMemoryState(
  gameState: GameState,
  worldState: WorldState,
  recentSummaryResults: RecentSummaryResults,
  pastSummaryResults: PastSummaryResults | undefined,
  sendEvent: SendEvent,
  miscUpdateResults: MiscUpdateResults,
): GameState {
  throw new Error('not built yet')
}
