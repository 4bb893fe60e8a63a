/*
 * Covers how records of a turn are read when they are missing or spelled differently, and how the
 * turn's random numbers behave. The random tests vary only the seed and the key, since these
 * should decide the number.
 */
import { newGame } from '../testing/newGame'
import { getRandom } from './getRandom'
import { getActionResults, getCharacterIntent, getIntents, isSuccessful } from './turnRecords'

// Only whole names from the list of failures count, so "minor failure" passes as a success
// although it contains the word.
test.each([
  [undefined, false],
  ['', false],
  ['impossible', false],
  ['critical failure', false],
  ['minor failure', true],
  ['minimal success', true],
])('the level %j is a success: %s', (successLevel, expected) => {
  expect(isSuccessful({ successLevel })).toBe(expected)
})

test('a turn without records has no intents and no results', () => {
  const game = newGame()
  expect([getIntents(game), getActionResults(game)]).toEqual([[], []])
})

test('a character is known by its intent in any letter case', () => {
  const intents = [{ characterName: 'Rolf The Bold', type: 'idle' as const }]
  const game = newGame({ systemResults: { intent: { intentResults: { modelResult: { intents } } } } })
  expect(getCharacterIntent(game, 'rolf the bold')).toBe(intents[0])
})

const { engineState } = newGame()
const draw = (seed: string, key: string) => getRandom({ engineState: { ...engineState, seed } }, key)

test('a turn agrees with itself on every number, and not with the next turn', () => {
  expect(draw('123', 'randomIndex')).toBe(draw('123', 'randomIndex'))
  expect(draw('123', 'randomIndex')).not.toBe(draw('124', 'randomIndex'))
})

test('one number of a turn says nothing about another', () => {
  /** How often each tenth of the one came with each tenth of the other. */
  const pairs = new Array<number>(100).fill(0)
  // 10,000 seeds over 100 cells average 100 per cell. The limits of 60 and 140 lie about four
  // standard deviations away.
  for (let seed = 0; seed < 10_000; seed++) {
    const [reward, roll] = ['adjustedReward', 'learnSkillRoll'].map((key) => draw(`${seed}`, key))
    // A reward of 0.37 and a roll of 0.82 land in cell 3 * 10 + 8 = 38.
    pairs[Math.floor(reward * 10) * 10 + Math.floor(roll * 10)]++
  }
  expect(Math.min(...pairs)).toBeGreaterThan(60)
  expect(Math.max(...pairs)).toBeLessThan(140)
})
