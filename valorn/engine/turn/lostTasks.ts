import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'

export const undoAdvice = '"/undo" takes the turn back, and you can try again.'

/** Follows the tasks of a turn. What one that was lost had to tell of the story is missing in the game. */
export function followTasks(runAITask: RunAITask) {
  let isSomethingLost = false
  return {
    async runAITask(params) {
      const answer = await runAITask(params)
      isSomethingLost ||= answer.type === 'text' && Boolean(answer.isLost)
      return answer
    },
    /** Tells it among the turn's notices, unless they advise the same already. */
    tellLoss(gameState: GameState): GameState {
      const { uiState } = gameState
      if (!isSomethingLost || uiState.gameError) return gameState
      const notice = `\n\nThe connection broke, so the game may have missed part of this turn. ${undoAdvice}`
      return { ...gameState, uiState: { ...uiState, gameMessage: uiState.gameMessage + notice } }
    },
  } satisfies { runAITask: RunAITask; tellLoss: (gameState: GameState) => GameState }
}
