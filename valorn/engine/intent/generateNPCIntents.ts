import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { IntentResults } from '../records/turnResults'

/** What the NPCs around the party do this turn. Never fails. */
export async function generateNPCIntents(gameState: GameState, runAITask: RunAITask): Promise<IntentResults> {
  throw new Error('not built yet')
}
