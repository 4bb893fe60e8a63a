import { answerText, user, type RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { IntentResults } from '../records/turnResults'
import { createDefaultIntentResult, hasDevCommand, processIntentResponse } from './intentRules'

interface IntentRequest {
  task: string
  instructions: string
  /** What the AI needs to know of the game. */
  getRelevantState: (gameState: GameState) => object
  /** How many summaries it reads besides the recent story. */
  summaryCount?: number
}

/** Has the AI say what characters do this turn. Never fails: without an answer they do nothing. */
export async function askForIntents(
  gameState: GameState,
  runAITask: RunAITask,
  { task, instructions, getRelevantState, summaryCount }: IntentRequest,
): Promise<IntentResults> {
  const { gameSettings, messages, summaries } = gameState
  if (hasDevCommand(gameState)) return createDefaultIntentResult()
  try {
    const state = JSON.stringify(getRelevantState(gameState), null, 2)
    const past = summaryCount ? summaries.slice(-summaryCount).map(({ summary }) => summary) : undefined
    const answer = await runAITask({
      task,
      instructions,
      messages: [
        user(`Here is the current state of the game in JSON:\n${state}`),
        user('JSON Result:'),
        ...(past ? [user(['Past Story Summary:', ...past].join('\n'))] : []),
        user(['Recent Story:', ...messages.slice(-2)].join('\n')),
      ],
      devMode: gameSettings.devModels,
    })
    if (gameSettings.devLogging) console.log(`Answer to ${task}:`, answer)
    return processIntentResponse(answerText(answer))
  } catch (error) {
    if (gameSettings.devLogging) console.error(`Error in ${task}:`, error)
    return createDefaultIntentResult()
  }
}
