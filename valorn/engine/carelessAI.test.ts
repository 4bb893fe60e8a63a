import { getTaskConfig } from '../generation/tasks/taskCatalogue'
import type { GameState } from './records/gameState'
import { isValidGameState } from './records/validation'
import { newCharacter, newCommand, newGame } from './testing/newGame'
import { newNPC, newWorld } from './testing/newWorld'
import { newRandomAnswers } from './testing/randomAnswers'
import { scriptAI } from './testing/scriptAI'
import { seedHost } from './testing/seedHost'
import { silenceConsole } from './testing/silenceConsole'
import { runEngineCore } from './turn/runEngineCore'

silenceConsole()

/** What the AI wrote may stay as it came in the records of the turn. Everything else has to fit the format. */
function findFaults(gameState: GameState) {
  const allowed = /^(systemResults|pastUpdates\.actionResults|(players|npcs)\.[^.]+\.actionState)\b/
  return isValidGameState(gameState).errors.filter((error) => !allowed.test(error))
}

const everybodyActs = { mira: newCommand('Look around.'), Tomas: newCommand('Strike!', { player: 'Tomas' }) }
const journey = {
  mira: newCommand('Travel east', { type: 'Travel', update: { targetX: 90, targetY: 0 } }),
}

/** Plays 50 turns of a game of its own for each seed, and gives the number of answers that took. */
async function playCarelessly(seed: number) {
  seedHost(seed)
  const { embedText, ...tasks } = getTaskConfig()
  const answer = newRandomAnswers(seed)
  const ai = scriptAI(Object.fromEntries(Object.keys(tasks).map((task) => [task, answer])))
  const worldState = newWorld()
  const players = { mira: newCharacter(), Tomas: newCharacter({ characterName: 'Tomas' }) }
  let gameState = newGame({ players, npcs: { Goblin: newNPC() } })

  for (let turn = 0; turn < 50; turn++) {
    gameState.partyState.pendingCommands = turn % 5 ? everybodyActs : journey
    gameState = await runEngineCore({
      gameState,
      worldState,
      runAITask: ai.runAITask,
      sendEvent: () => {},
    })
    expect(findFaults(gameState)).toEqual([])
  }
  return ai.requests.filter(({ task }) => task !== 'embedText').length
}

test('ten thousand answers that make no sense fail no turn and break no record', async () => {
  let answers = 0
  for (let seed = 1; answers < 10_000; seed++) answers += await playCarelessly(seed)
}, 240_000)
