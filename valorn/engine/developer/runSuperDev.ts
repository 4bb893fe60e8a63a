import { answerText, user, type RunAITask } from '../ai/aiTask'
import { parseStrictJson } from '../ai/answers'
import { getEntry, mapEntries } from '../records/entries'
import type { GameState } from '../records/gameState'
import { isValidGameState } from '../records/validation'
import { getPendingCommands } from '../turn/turnRecords'
import { getGameStateText } from './gameStateText'
import { runIsolated } from './runIsolated'

const instructions = `You are given the type of a game state and an update message. Write a JavaScript function that modifies the game state according to the update message.

The core changes of this turn have already been applied to the game state. Don't repeat them. Make only those changes of the update message that the game state doesn't show yet.

Output Format
Answer with nothing but valid code, without any explanation, inside the tag pair "javascript", in this frame:

<javascript>
function modifyGameState(gameState) {
  // your code
}
return modifyGameState;
</javascript>`

/** Has the AI write a function that changes the state as the developer asks, and runs it in isolation. */
export async function runSuperDev(gameState: GameState, runAITask: RunAITask): Promise<GameState> {
  try {
    const answer = await runAITask({
      task: 'runSuperDev',
      instructions,
      messages: [
        user(`Game State:\n${getGameStateText()}`),
        user(`Update Message:\n${describeUpdate(gameState)}`),
        user('<javascript>'),
      ],
      devMode: gameState.gameSettings.devModels,
    })
    if (gameState.gameSettings.devLogging) console.log(answer)
    return await rewrite(gameState, readCode(answerText(answer)))
  } catch (error) {
    console.error(error)
    console.log('Returning unchanged game state')
    return gameState
  }
}

function describeUpdate(gameState: GameState) {
  const inputs = getPendingCommands(gameState).map(({ input }) => input)
  return `${inputs.join('\n')}\n${gameState.messages.at(-1) ?? ''}`
}

/** The request has opened the tag. What is left of it, or of a block of code, goes. */
function readCode(answer: string) {
  return answer.replace('javascript\n', '').replace(/^\s*<javascript>|<\/javascript>[^]*$|\`\`\`/g, '')
}

const evaluator = `(code, gameState) => {
  const check = "if (typeof modifyGameState !== 'function') throw new Error('modifyGameState function not properly defined in code')"
  const modify = new Function(code + '\\n' + check + '\\nreturn modifyGameState')()
  if (typeof modify !== 'function') throw new Error('Response did not return a valid function')
  return JSON.stringify(modify(JSON.parse(gameState)))
}`

async function rewrite(gameState: GameState, code: string): Promise<GameState> {
  // A long game's vectors would fill the evaluator. They stay here; an empty list stands for each.
  const embeddings = mapEntries(gameState.embeddings, () => [])
  const text = await runIsolated(evaluator, [code, JSON.stringify({ ...gameState, embeddings })])
  const rewritten = parseStrictJson(text) as GameState

  const known = new Set(isValidGameState(gameState).errors)
  const errors = isValidGameState(rewritten).errors.filter((error) => !known.has(error))
  if (errors.length > 0) throw new Error(`The new game state is invalid: ${errors.join('; ')}`)
  return {
    ...rewritten,
    embeddings: mapEntries(rewritten.embeddings, (vector, id) =>
      vector.length > 0 ? vector : (getEntry(gameState.embeddings, id) ?? vector),
    ),
  }
}
