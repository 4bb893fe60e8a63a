import { newGame } from '../testing/newGame'
import { getRandom } from './getRandom'
import { getActionResults, getCharacterIntent, getIntents, isSuccessful } from './turnRecords'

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

test('a turn agrees with itself on every number, and not with the next turn', () => {
  const draw = (seed: string, key: string) => getRandom(newGame({ engineState: { seed } }), key)
  expect(draw('123', 'randomIndex')).toBe(draw('123', 'randomIndex'))

  const draws = Array.from({ length: 1000 }, (_, seed) => [
    draw(`${seed}`, 'card'),
    draw(`${seed}`, 'loot'),
  ]).flat()
  expect(new Set(draws).size).toBe(2000)
  const tenths = Array.from(
    { length: 10 },
    (_, tenth) => draws.filter((x) => Math.floor(x * 10) === tenth).length,
  )
  expect(Math.min(...tenths)).toBeGreaterThan(140)
  expect(Math.max(...tenths)).toBeLessThan(260)
})
