/*
 * Runs the trigger check against scripted AI answers, then the bookkeeping that follows it. The
 * check helper builds a world whose triggers have a known order of relevance, passes one scripted
 * answer through checkTriggers and returns the names that fired together with the recorded AI
 * requests. The last test skips the AI and hands fired triggers straight to applyTriggerEffects.
 */
import type { Trigger } from '../records/story'
import { newCommand, newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../testing/scriptAI'
import { applyTriggerEffects, checkTriggers } from './triggers'

// The spy on warn also lets a test assert that a bad answer was reported. Restoring after each
// test keeps those calls from leaking into the next.
beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.spyOn(console, 'log').mockImplementation()
})
afterEach(() => jest.restoreAllMocks())

function newTrigger(name: string, facts: Partial<Trigger> = {}): Trigger {
  return {
    name,
    recurring: false,
    condition: { type: 'storyCondition', text: `${name} happens.`, embeddingId: name },
    effects: [{ type: 'storytellerPlan', newPlan: `After ${name}.` }],
    ...facts,
  }
}

/** Triggers "a", "b", "c" and so on, each a little less like the story than the one before. */
function newStory(names: string, edit: (triggers: Trigger[]) => void = () => {}) {
  const triggers = [...names].map((name) => newTrigger(name))
  edit(triggers)
  return newWorld((config) => {
    // Reversed, so the order the tests expect can only come from ranking, not from the order in
    // the config.
    config.triggers = triggers.reverse()
    // The angle to the query vector [1, 0] grows with the index: 0 degrees for "a", 45 for "b",
    // about 63 for "c".
    config.embeddings = Object.fromEntries([...names].map((name, index) => [name, [1, index]]))
  })
}

async function check(answer: ScriptedAnswer, worldState = newStory('abc'), game = newGame()) {
  const ai = scriptAI({ embedText: [[1, 0]], checkTriggers: answer })
  const results = await checkTriggers({ gameState: game, worldState, runAITask: ai.runAITask })
  return { ...results, ai, fired: results.triggeredTriggers.map(({ name }) => name) }
}

const happened = (...names: string[]) => ({ triggers: names.map((name) => ({ name, happened: true })) })

test('the triggers that happened come back in order of relevance', async () => {
  // The answer lists "c" before "a" and adds a name that isn't in the world. The result follows
  // the ranking and drops the invented name.
  const { fired, topPotentialTriggers } = await check(happened('c', 'a', 'ghost'))
  expect(fired).toEqual(['a', 'c'])
  expect(topPotentialTriggers.map(({ name }) => name)).toEqual(['a', 'b'])
})

test('the AI sees the five that fit the story and what the players do', async () => {
  const game = newGame({
    partyState: {
      pendingCommands: { Mira: newCommand('I run.'), Odo: newCommand('I hide.', { player: 'Odo' }) },
    },
  })
  // "f" ranks sixth, so it is cut before the AI is asked, and the answer that it happened counts
  // for nothing.
  const { ai, fired } = await check(happened('f'), newStory('abcdef'), game)
  expect(fired).toEqual([])
  const [query, request] = ai.requests
  expect(query.messages[0].content).toBe('The ferry lands at dusk.\nI run.; I hide.')
  expect(request.messages[2].content).toBe(
    'Which of these triggers have happened?\n' +
      [...'abcde'].map((name) => `Name: ${name}--Event: ${name} happens.`).join('\n'),
  )
})

// Answers may hold strings, numbers or null instead of booleans. The text "False" must not count
// as true merely because it isn't empty, and the null entry in the list must be skipped without
// failing the rest.
test.each([
  [true, ['a']],
  ['yes', ['a']],
  ['False', []],
  [0, []],
  [null, []],
])('happened: %j', async (value, fired) => {
  expect((await check({ triggers: [null, { name: 'a', happened: value }] })).fired).toEqual(fired)
})

// An empty answer, JSON wrapped in prose and a "triggers" that isn't a list all end the same way:
// the raw answer is kept and both lists come back empty.
test.each(['', 'Sure: {"triggers": []}', '{"triggers": "a"}'])(
  'nothing happens when the answer is %j',
  async (answer) => {
    expect(await check(answer)).toMatchObject({ modelResult: answer, fired: [], topPotentialTriggers: [] })
    expect(console.warn).toHaveBeenCalled()
  },
)

test('a trigger happens once, unless it recurs', async () => {
  const world = newStory('ab', ([, b]) => (b.recurring = true))
  // Both have fired once already, so only the recurring "b" is still a candidate.
  const game = newGame({ engineState: { triggerCount: { a: 1, b: 1 } } })
  expect((await check(happened('a', 'b'), world, game)).fired).toEqual(['b'])
  // A world without triggers costs only the embedding request. The result is the prefilled empty
  // list, not an answer of the AI.
  const { ai, modelResult } = await check('', newStory(''))
  expect(ai.requests.map(({ task }) => task)).toEqual(['embedText'])
  expect(modelResult).toBe('{"triggers":[]}')
})

test('fired triggers are counted, and their plans replace the old one', () => {
  const game = newGame({
    engineState: { ticks: 9, triggerCount: { b: 2 } },
    planState: { storytellerPlan: 'Old.' },
  })
  const fire = (triggeredTriggers: Trigger[]) =>
    applyTriggerEffects(game, newWorld(), { modelResult: '', topPotentialTriggers: [], triggeredTriggers })
  // A trigger without effects is still counted, but leaves the old plan and its tick alone.
  fire([newTrigger('c', { effects: [] })])
  expect(game.planState).toMatchObject({ storytellerPlan: 'Old.', lastPlanTick: 0 })
  // The same game is used again: "a" starts at 1, "b" goes from 2 to 3, and "c" keeps its count
  // from the first call.
  fire([newTrigger('a'), newTrigger('b')])
  expect(game.engineState.triggerCount).toEqual({ a: 1, b: 3, c: 1 })
  expect(game.planState).toMatchObject({ storytellerPlan: 'After a.\nAfter b.\n', lastPlanTick: 9 })
})
