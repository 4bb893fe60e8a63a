/*
 * Plays whole turns through runEngineCore with scripted AI answers and checks what happens around
 * the four phases: clearing, filtering, hooks, publishing, rewriting and timing out. Most tests go
 * through runTurn, which puts a hook on each phase to record the order and show the state, and
 * collects what updateState publishes. The timeout test calls the engine directly, because it
 * needs an AI that doesn't answer and a clock of its own.
 */
import type { GameState } from '../records/gameState'
import { deepFreeze } from '../testing/deepFreeze'
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { scriptAI, type Script } from '../testing/scriptAI'
import { seedHost } from '../testing/seedHost'
import { silenceConsole } from '../testing/silenceConsole'
import { runEngineCore } from './runEngineCore'

// The console's methods are mocks from here on, which the check on console.warn below relies on.
silenceConsole()
beforeEach(() => seedHost())

/** Runs a turn. `look` sees the state as each phase finds it. */
async function runTurn(
  gameState: GameState,
  look: (gameState: GameState) => void = () => {},
  script: Script = {},
) {
  const ai = scriptAI(script)
  const worldState = newWorld()
  const phases: string[] = []
  // Registered in the reverse of the running order and with equal priority, so the order recorded
  // can only come from the engine.
  for (const phase of ['State', 'Story', 'Planning', 'Intent'] as const) {
    const hook = (state: GameState) => {
      phases.push(phase)
      look(state)
    }
    worldState.lifecycleHooks.push({ phase, priority: 0, hook })
  }
  const published: GameState[] = []
  const result = await runEngineCore({
    gameState,
    worldState,
    runAITask: ai.runAITask,
    sendEvent: () => {},
    updateState: (state) => {
      // Later steps may share records with the published state. Frozen, it makes a write to them
      // throw instead of passing unnoticed.
      deepFreeze(state)
      published.push(state)
    },
  })
  return { result, phases, published, ai }
}

const allPhases = ['Intent', 'Planning', 'Story', 'State']

test('a turn starts clean, with a tick and a seed of its own', async () => {
  const game = newGame({
    uiState: { gameMessage: 'You found a rope.', gameError: 'Oh no', confirmationMessage: 'Sure?' },
    pastUpdates: { threatLevels: Array.from({ length: 150 }, (_, turn) => `${turn}`) },
    engineState: { abort: 'The end', ticks: 4 },
    systemResults: { planning: { encounterResults: 'A bear' } },
    partyState: { pendingCommands: { Mira: newCommand('wait') } },
  })
  // Copied through JSON because the phases go on changing the same records. A mere reference would
  // show the end of the turn, not what Intent found.
  const seen: GameState[] = []
  const { phases, published } = await runTurn(game, (state) => seen.push(JSON.parse(JSON.stringify(state))))
  expect(seen[0]).toMatchObject({
    uiState: { gameMessage: '' },
    engineState: { ticks: 5, abort: false, phase: 'Intent' },
    systemResults: { tasks: {}, intent: {}, planning: {}, story: {} },
  })
  expect(seen[0].uiState).not.toHaveProperty('gameError')
  // Of the entries '0' to '149' the last 100 stay, so the first one left is '50'.
  expect(seen[0].pastUpdates.threatLevels[0]).toBe('50')
  // The seed is the random number's text without its first eight characters: 0.1234567891 gives
  // '7891'.
  expect(seen[0].engineState.seed).toMatch(/^\d+$/)
  expect(phases).toEqual(allPhases)
  // One entry means that updateState was called once, after Story.
  expect(published.map(({ messages }) => messages.length)).toEqual([3])
})

test('commands of nobody and of those who skip the turn take no part', async () => {
  // Each command fails another half of the filter: Mira's by its type, Ghost's because no such
  // player is found.
  const pendingCommands = {
    Mira: newCommand('', { type: 'SkipTurn' }),
    Ghost: newCommand('haunt', { player: 'Ghost' }),
  }
  const seen: object[] = []
  const { phases } = await runTurn(newGame({ partyState: { pendingCommands } }), ({ partyState }) =>
    seen.push(partyState.pendingCommands),
  )
  expect(seen[0]).toEqual({})
  expect(console.warn).toHaveBeenCalledWith('No valid pending commands after filtering')
  expect(phases).toEqual(allPhases)
})

test('what the last turn brought is not brought again when everybody skips', async () => {
  const game = newGame({
    messages: ['The ferry lands at dusk.', 'pick an apple', 'You pick an apple.'],
    partyState: { pendingCommands: { Mira: newCommand('', { type: 'SkipTurn' }) } },
  })
  const { ai, result } = await runTurn(game, undefined, { generateStory: 'The wind turns.' })
  // What is asked after the story belongs to the State phase.
  const afterStory = ai.requests.slice(ai.requests.findIndex(({ task }) => task === 'generateStory') + 1)
  // Without this the next check could pass on an empty list.
  expect(afterStory.map(({ task }) => task)).toContain('generateItemUpdates')
  expect(JSON.stringify(afterStory)).not.toContain('apple')
  expect(result.messages).toHaveLength(5)
})

test.each([
  [['Mira', 'Tomas', 'Odo'], { Tomas: ['unconscious'], Odo: ['dead'] }, ['Tomas', 'Odo']],
  [['Mira'], { Mira: ['unconscious'] }, []],
])('of %j, nobody waits for the downed', async (names, statuses: Record<string, string[]>, answeredFor) => {
  // A lone player gets no 'Unconscious' command even when down, since answers are only given in
  // parties of two or more.
  const players = Object.fromEntries(
    names.map((characterName) => [
      characterName,
      newCharacter({
        characterName,
        statusEffects: statuses[characterName] ?? [],
        characterResources: { health: { name: 'health', value: statuses[characterName] ? 0 : 40, max: 40 } },
      }),
    ]),
  )
  const { result } = await runTurn(newGame({ players }))
  expect(result.partyState.pendingCommands).toEqual(
    Object.fromEntries(answeredFor.map((player) => [player, { type: 'Unconscious', player, input: '' }])),
  )
})

test('a hook can end the turn, which then ends well', async () => {
  const game = newGame({ partyState: { pendingCommands: { Mira: newCommand('wait') } } })
  // The hook writes into the state that goes on to the phase. The engine looks at abort only after
  // a phase, so Intent still runs, but Planning's hooks don't, and without Story nothing is
  // published.
  const { phases, published, result } = await runTurn(game, (state) => (state.engineState.abort = 'The end'))
  expect(phases).toEqual(['Intent'])
  expect(published).toEqual([])
  expect(result.partyState.pendingCommands).toEqual({})
})

test('a developer can have the state rewritten in place of the last phase', async () => {
  // Written in mixed case because the engine compares the input in small letters.
  const game = newGame({ partyState: { pendingCommands: { Mira: newCommand('/DEV-Super Two days pass.') } } })
  const rewrite = 'const modifyGameState = (game) => { game.partyState.day = 3; return game }'
  const { result, ai } = await runTurn(game, undefined, { runSuperDev: rewrite })
  expect(result).toMatchObject({
    partyState: { day: 3, pendingCommands: {} },
    engineState: { phase: 'State' },
  })
  // The rewriting returns before runStatePhase, so none of that phase's requests are made.
  expect(ai.requestsFor('generateItemUpdates')).toEqual([])
})

test('a rewriting that fails ends the turn well, with the story as it was published', async () => {
  const game = newGame({ partyState: { pendingCommands: { Mira: newCommand('/dev-super Two days pass.') } } })
  const { result, published } = await runTurn(game, undefined, { runSuperDev: 'No code at all.' })
  expect(result.partyState).toEqual({ ...published[0].partyState, pendingCommands: {} })
})

test('a phase that takes six minutes ends the turn, and the sleep of its device counts for little', async () => {
  jest.useFakeTimers()
  const turn = runEngineCore({
    gameState: newGame({ partyState: { pendingCommands: { Mira: newCommand('wait') } } }),
    worldState: newWorld(),
    // A promise that doesn't settle keeps the Intent phase waiting until the timeout wins the
    // race.
    runAITask: () => new Promise(() => {}),
    sendEvent: () => {},
  })
  const failed = jest.fn()
  // Attached before the clock moves, so that the rejection is handled when it comes.
  turn.catch(({ message }) => failed(message))
  await jest.advanceTimersByTimeAsync(10_000)
  // All timers that are due ring at once as it wakes up.
  const { clock } = setTimeout as unknown as { clock: { jump: (milliseconds: number) => void } }
  // The timeout counts 15 pieces of 24 seconds. A jump of an hour rings the overdue interval just
  // once, so it costs one piece and leaves 14.
  clock.jump(3_600_000)
  // 330 seconds hold 13 more pieces, which leaves one. The next 30 seconds bring the 15th.
  await jest.advanceTimersByTimeAsync(330_000)
  expect(failed).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(30_000)
  expect(failed).toHaveBeenCalledWith('Intent phase timed out')
  jest.useRealTimers()
})
