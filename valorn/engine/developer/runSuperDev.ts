import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'

/** Has the AI write a function that changes the state as the developer asks, and runs it in isolation. */
export async function runSuperDev(gameState: GameState, runAITask: RunAITask): Promise<GameState> {
  throw new Error('not built yet')
}
