import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { IntentResults } from '../records/turnResults'

/** Reads the players' typed commands as intents. Never fails. */
export async function generatePlayerIntents(
  gameState: GameState,
  runAITask: RunAITask,
): Promise<IntentResults> {
  throw new Error('not built yet')
}
