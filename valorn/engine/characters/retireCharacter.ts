/*
 * Asks the AI for the consequences of a story and for one summary of it, then stores both in the
 * party state and opens the dialog that shows them. The two requests run side by side, and each
 * handles its own AI failure: the consequences fall back to a stock sentence, the summary to
 * `undefined`. Only the summary decides whether the retirement takes place. Until it is known
 * nothing is written, so a failed attempt leaves the game as it was.
 */
import { answerText, user, type RunAITask } from '../ai/aiTask'
import { parseStrictJson, readRecord, readTexts } from '../ai/answers'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'
import { consequenceInstructions, singleSummaryInstructions } from './retirementInstructions'

/** Ends a character's story: its consequences and its summary wait for the next character. */
export async function retireCharacter(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
  runAITask: RunAITask,
): Promise<GameState> {
  // Neither promise rejects when the AI fails, so one failure can't discard the other's result
  // here.
  const [consequences, summary] = await Promise.all([
    generateConsequences({ runAITask, worldState, gameState }),
    generateSingleSummary({ runAITask, gameState }),
  ])
  // Catches `undefined` as well as the empty text that is left when the answer was blank or held
  // nothing but the tag. The consequences are dropped with it.
  if (!summary) return gameState

  gameState.uiState.modalRoute = 'consequences'
  gameState.partyState.retirementResults = { consequences, summary }
  return gameState
}

/** What the character's deeds did to the world; at least one sentence that says it isn't known. */
export async function generateConsequences({
  runAITask,
  worldState,
  gameState,
}: {
  runAITask: RunAITask
  worldState: WorldState
  gameState: GameState
}): Promise<string[]> {
  const { summaries, gameSettings } = gameState
  try {
    // The last message is the opening tag of the answer format in `consequenceInstructions`. The
    // summaries go in as stored, without the sorting that `generateSingleSummary` does.
    const answer = await runAITask({
      task: 'generateConsequences',
      instructions: consequenceInstructions,
      messages: [
        user(`World Background: ${worldState.worldConfig.storySettings.worldBackground}`),
        user(`Story: ${summaries.map(({ summary }) => summary).join(' ')}`),
        user('<generate-consequences>'),
      ],
      devMode: gameSettings.devModels,
    })
    console.log('Consequences:', answer)
    if (gameSettings.devLogging) console.info('Consequences:', answer)

    // Throws when anything follows the JSON, which leads to the `catch`. Entries such as null or
    // an empty text are left out, so `[null, '']` becomes an empty list and gets the stock
    // sentence below.
    const consequences = readTexts(readRecord(parseStrictJson(answerText(answer))).consequences)
    return consequences.length > 0 ? consequences : ['No significant consequences have occurred yet.']
  } catch (error) {
    console.error('Error generating consequences:', error)
    return ['Something unexpected happened in the world.']
  }
}

/** The whole story in one text; nothing when there is too little of it, or the AI fails. */
export async function generateSingleSummary({
  runAITask,
  gameState: { summaries, gameSettings },
}: {
  runAITask: RunAITask
  gameState: GameState
}): Promise<string | undefined> {
  // A single summary has nothing to be merged with. Returning here saves the request and makes
  // `retireCharacter` leave the game alone.
  if (summaries.length < 2) return undefined
  // Sorted on a copy, because `sort` works in place and would reorder the summaries of the game
  // itself. Ticks 2 and 1 become 1 and 2, so the story is told from its beginning.
  const story = [...summaries].sort((a, b) => a.gameTick - b.gameTick).map(({ summary }) => summary)
  try {
    const answer = await runAITask({
      task: 'generateSingleSummary',
      instructions: singleSummaryInstructions,
      messages: [user(`Complete Story: ${story.join('\n')}`), user('<generate-single-summary>')],
      devMode: gameSettings.devModels,
    })
    if (gameSettings.devLogging) console.log('Summary:', answer)
    // With a text as its pattern, `replace` removes the first occurrence only; a later one stays
    // in the summary.
    return answerText(answer).replace('<generate-single-summary>', '').trim()
  } catch (error) {
    console.error('Error generating the summary:', error)
    return undefined
  }
}
