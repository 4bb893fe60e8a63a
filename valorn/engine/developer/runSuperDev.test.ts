import { newCommand, newGame } from '../testing/newGame'
import { scriptAI } from '../testing/scriptAI'
import { runSuperDev } from './runSuperDev'

const game = newGame({
  partyState: { pendingCommands: { Mira: newCommand('/dev-super Make it midnight.') } },
  messages: ['The ferry lands.', 'A bell rings.'],
  embeddings: { kept0001: [1, 2], gone0001: [3] },
  // Intents of the AI lack what the format asks for.
  systemResults: {
    intent: {
      intentResults: { modelResult: { intents: [{ characterName: 'Mira', type: 'attack' }] } },
    },
  },
})
const before = JSON.stringify(game)

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'log').mockImplementation()
})
afterEach(() => {
  expect(JSON.stringify(game)).toBe(before)
  jest.restoreAllMocks()
})

test('the developer describes a change, and the state has it and no other', async () => {
  const ai = scriptAI({
    runSuperDev: `javascript
function modifyGameState(gameState) {
  gameState.partyState.timeOfDay = 'midnight'
  delete gameState.embeddings.gone0001
  return gameState
}
return modifyGameState;
</javascript>`,
  })
  const rewritten = await runSuperDev(game, ai.runAITask)
  expect(rewritten).toEqual({
    ...game,
    partyState: { ...game.partyState, timeOfDay: 'midnight' },
    embeddings: { kept0001: [1, 2] },
  })
  expect(ai.requests[0].messages.slice(1).map(({ content }) => content)).toEqual([
    'Update Message:\n/dev-super Make it midnight.\nA bell rings.',
    '<javascript>',
  ])
})

const define = (body: string) => `function modifyGameState(gameState) { ${body} }`

test.each([
  ['no answer', ''],
  ['no function', 'const modifyGameState = 5'],
  ['a function that gives nothing', define('gameState.partyState.day = 2')],
  ['a function that gives a text', define('return "done"')],
  ['a function that breaks the state', define('gameState.partyState.day = "two"; return gameState')],
  ['a function that reaches outside', define('fetch("https://example.org"); return gameState')],
])('%s changes nothing', async (_, answer) => {
  expect(await runSuperDev(game, scriptAI({ runSuperDev: answer }).runAITask)).toBe(game)
  expect(console.log).toHaveBeenLastCalledWith('Returning unchanged game state')
})
