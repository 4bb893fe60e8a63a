/*
 * Follows one action of Mira from the AI's verdict to its level of success. `newAttempt` builds a
 * game in which her command is pending, and `assess` scripts the answer, runs `generateActionInfo`
 * and returns its result with the requests and the event callback. The draw of chance is mocked,
 * so the answer alone makes the difference between the cases. They cover rolled, settled and
 * impossible actions, unusable answers, the state sent to the AI, and the scale of scores.
 */
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newNPC, newWorld } from '../testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../testing/scriptAI'
import { getRandom } from '../turn/getRandom'
import { generateActionInfo } from './generateActionInfo'
import { getSuccessLevel } from './successLevel'

// Jest hoists this above the imports, so `generateActionInfo` already gets the mock. Until
// `beforeEach` sets a value, it returns `undefined`.
jest.mock('../turn/getRandom')
beforeEach(() => {
  // The sixth of the ten cards: 10. With the early game's 10 and Mira's stealth of 5 that makes 30.
  jest.mocked(getRandom).mockReturnValue(0.5)
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'log').mockImplementation()
})
afterEach(() => jest.restoreAllMocks())

function newAttempt(input = 'I pick the lock.', facts: Parameters<typeof newGame>[0] = {}) {
  // `facts` come last, so a `partyState` among them replaces the pending command as a whole.
  return newGame({ partyState: { pendingCommands: { Mira: newCommand(input) } }, ...facts })
}

async function assess(answer: ScriptedAnswer, game = newAttempt()) {
  const ai = scriptAI({ generateActionInfo: answer })
  const sendEvent = jest.fn()
  const info = await generateActionInfo(game, newWorld(), [], ai.runAITask, sendEvent, 'Mira')
  return { info, ai, sendEvent }
}

/**
 * A complete, usable answer that needs a roll. The tables below override single fields of it to
 * show what each one changes.
 */
const hard = { relevantSkill: 'Stealth', difficulty: 'hard', contextModifiers: [], reason: 'the lock is new' }

test('the answer is rolled, told to the storyteller and reported', async () => {
  const { info, sendEvent, ai } = await assess({ ...hard, previousActionBonus: 5 })
  // A score of -30 is negative and still no failure: it lies between the -50 of a minimal and the
  // -25 of a basic success. The skill comes back in the letter case of the game, not in that of
  // the answer.
  expect(info).toMatchObject({
    action: 'I pick the lock.',
    successScore: -30,
    successLevel: 'minimal success',
    successMessage: '[Note: Mira does the action, but it is only minimally successful.]',
    modelResult: { relevantSkill: 'stealth', previousActionBonus: 5 },
  })
  // The answer gave no such score, and none may be made up in its record.
  expect(info.modelResult).not.toHaveProperty('difficultyScore')
  expect(sendEvent.mock.calls[0][0]).toEqual({ eventName: 'valorn_skill_checked', metadata: info })
  expect(ai.requests[0]).toMatchObject({ player: 'Mira', devMode: true })
})

// Left as it is, `hard` leads to a minimal success, so "simple" proves that the changed field
// bypassed the roll. The score of 19 arrives as text and outweighs the "hard" beside it. In the
// last row "impossible" has to win over the missing skill, which alone would make the action
// simple.
test.each([
  ['an easy action succeeds whatever the roll', { difficulty: 'easy' }, 'simple'],
  ['an action without a skill is simple', { relevantSkill: 'None' }, 'simple'],
  ['so is one of a low score', { difficultyScore: '19' }, 'simple'],
  [
    'an impossible one fails, also without modifiers',
    { difficulty: 'impossible', relevantSkill: 'none', contextModifiers: undefined },
    'impossible',
  ],
])('%s', async (_, assessment, successLevel) => {
  expect((await assess({ ...hard, ...assessment })).info.successLevel).toBe(successLevel)
})

test('an impossible action says why', async () => {
  const { info } = await assess({ ...hard, difficulty: 'Impossible' })
  // The score is a fixed -100 and the reason is quoted in the note. The capital letter in the
  // difficulty doesn't matter.
  expect(info).toMatchObject({
    success: false,
    successScore: -100,
    successMessage: '[Note: Mira tries to do the action, but it is impossible because the lock is new.]',
  })
})

// A faulty answer must not cost the player the action. The second column only completes the title
// of the test.
test.each<[ScriptedAnswer, string]>([
  ['', 'no answer'],
  [{ difficulty: 'hard' }, 'no skill'],
  [{ ...hard, contextModifiers: undefined }, 'no list of modifiers'],
  [{ ...hard, contextModifiers: [null] }, 'a modifier without a name'],
])('%j lets the action succeed: %s', async (answer) => {
  const { info, sendEvent } = await assess(answer)
  expect(info).toMatchObject({ action: 'I pick the lock.', successLevel: 'simple', successScore: 100 })
  // Tells this fallback from an action that was really judged: no check took place, so none is
  // reported.
  expect(sendEvent).not.toHaveBeenCalled()
})

test('only actions and journeys are judged', async () => {
  const game = newAttempt()
  game.partyState.pendingCommands = { Mira: newCommand('Who are you?', { type: 'AskDM' }) }
  // The scripted answer is there but must go unused; the empty list of requests confirms it.
  const { info, ai } = await assess(hard, game)
  expect(info).toMatchObject({ action: 'Who are you?', successLevel: 'simple' })
  expect(ai.requests).toEqual([])
})

test('the AI learns what the player has at hand', async () => {
  // Health 5 and stamina 6 sit on either side of the limit for "low". The cloak is worn, the rope
  // is carried, and the rumour is missing from the game's items, so it must not be listed.
  const mira = newCharacter({
    characterResources: {
      health: { name: 'health', value: 5, max: 40 },
      stamina: { name: 'stamina', value: 6, max: 20 },
    },
    inventory: {
      cloak: { name: 'cloak', count: 1, equippedSlot: 'Body' },
      rope: { name: 'rope', count: 3 },
      rumour: { name: 'rumour', count: 1 },
    },
    unlockedPerks: newWorld().perks,
  })
  // Both checks below share this tick, so only the word "Travel" can keep the first one out.
  const check = { gameTick: 1, relevantSkill: 'stealth', successLevel: 'success', difficulty: 'hard' }
  const game = newAttempt('I Vanish.', {
    players: { Mira: mira },
    npcs: { Goblin: newNPC({ hpCurrent: 12 }) },
    pastUpdates: {
      skillChecks: [
        { ...check, action: 'Travel north' },
        { ...check, action: 'I hide.' },
      ],
    },
  })
  const { messages } = (await assess(hard, game)).ai.requests[0]
  expect(messages[0].content).toContain('one of these skills: stealth, swordplay')
  // The prefix has to go before the rest parses as JSON. The recent checks remain a text inside it
  // and are compared as one.
  expect(JSON.parse(messages[3].content.replace('State: ', ''))).toMatchObject({
    characterResources: 'health (low), stamina (normal)',
    relevantPerk: 'Vanish (stealth) - For a moment nobody sees you.',
    equippedItems: ['cloak (Body)'],
    unequippedInventory: ['rope (3)'],
    nearbyCharacters: 'Goblin (12/20)',
    recentSkillChecks: JSON.stringify([{ ...check, action: 'I hide.' }]),
  })
  expect(messages[7].content).toBe('Action: I Vanish.\n$<action-info>')
})

// The rows -66 and -65 show both sides of a limit: -65 itself is still a failure. A score that is
// not a number counts as simple and not as a failure.
test.each([
  [-66, 'critical failure'],
  [-65, 'failure'],
  [-50, 'minimal success'],
  [-25, 'basic success'],
  [0, 'success'],
  [25, 'great success'],
  [50, 'critical success'],
  [NaN, 'simple'],
])('a score of %s is a %s', async (successScore, successLevel) => {
  // Borrows the record of a judged action, so only the score differs between the rows.
  const { modelResult } = (await assess(hard)).info
  expect(getSuccessLevel(newGame(), { modelResult, successScore }, 'Mira').successLevel).toBe(successLevel)
})
