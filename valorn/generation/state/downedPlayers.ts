import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { ResourceUpdateResults } from '../../engine/records/stateUpdates'

/** Wakes players who have health again, and has the AI decide what became of those who fell to none. */
export async function updateStatus(
  gameState: GameState,
  resourceUpdateResults: ResourceUpdateResults,
  runAITask: RunAITask,
): Promise<GameState> {
  throw new Error('not built yet')
}
