/*
 * Checks how the AI's answer becomes intents, and how commands for the developers are recognized.
 * The answers are written by hand, so no AI is involved.
 */
import { newCommand, newGame } from '../testing/newGame'
import { hasDevCommand, processIntentResponse } from './intentRules'

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'log').mockImplementation()
})
afterEach(() => jest.restoreAllMocks())

/**
 * Wraps the intents as an answer would and gives back those that survive reading.
 */
function read(...intents: unknown[]) {
  return processIntentResponse(JSON.stringify({ intents })).modelResult.intents
}

const mira = { characterName: 'Mira' }

test('what the AI writes among other words is read without those who do nothing', () => {
  const intents = [
    { ...mira, type: 'idle' },
    { ...mira, type: 'move', area: 'Pier' },
    { ...mira, type: 'Pass' },
  ]
  const answer = `I see.<intents>${JSON.stringify({ intents })}</intents>`
  // Only the move is left, since "Pass" is matched whatever its case.
  expect(processIntentResponse(answer).modelResult.intents).toEqual([intents[1]])
  expect(read({ type: 'pass' })).toEqual([])
})

test('every member gets its kind of value, or goes', () => {
  const written = {
    ...mira,
    type: 'Attack',
    damageType: 'Fire',
    difficulty: 'Very Hard',
    impact: '150',
    direction: 'up',
    targets: 'Goblin',
    skill: 'none',
    location: null,
    mood: 'grim',
  }
  // The direction "up" is no number, the skill "none" and the null location say nothing, so all
  // three go. The unknown member "mood" stays as it was.
  expect(read(written)).toEqual([
    {
      ...mira,
      type: 'attack',
      damageType: 'fire',
      difficulty: 'very hard',
      impact: 150,
      targets: ['Goblin'],
      mood: 'grim',
    },
  ])
  const travel = { ...mira, type: 'travel', location: 'Old Mill' }
  expect(read({ ...travel, location: 'Old Mill (Region: Vale) (Direction: east)' })).toEqual([travel])
  // Null and a bare text are no records, and the third has no character name. The unknown type
  // "dance" falls back to "other".
  expect(read(null, 'attack', { type: 'attack' }, { ...mira, type: 'dance' })).toEqual([
    { ...mira, type: 'other' },
  ])
})

// This error is what askForIntents catches to fall back to an empty result.
test.each(['', 'No.', '{"intents": {}}', '[]'])('%j is no answer', (text) => {
  expect(() => processIntentResponse(text)).toThrow('Invalid response format from intent detection')
})

test('any command for the developers counts', () => {
  const pendingCommands = { Odo: newCommand('I wait.'), Mira: newCommand('/dev-super give me gold') }
  expect(hasDevCommand(newGame({ partyState: { pendingCommands } }))).toBe(true)
  expect(hasDevCommand(newGame())).toBe(false)
})
