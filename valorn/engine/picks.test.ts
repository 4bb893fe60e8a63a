/*
 * Checks by repeated draws from four letters that picks don't repeat an entry and that weights
 * shift the odds.
 */
import { getRandomElements, getWeightedRandomElements, pickRandom } from './picks'
import { seedHost } from './testing/seedHost'

beforeEach(() => seedHost())
const letters = ['a', 'b', 'c', 'd']

test('draws different entries, and the whole list when more are asked for', () => {
  const drawn = Array.from({ length: 50 }, () => getRandomElements(letters, 2))
  expect(drawn.every(([first, second]) => first !== second)).toBe(true)
  expect(new Set(drawn.flat()).size).toBe(4)
  expect(getRandomElements(letters, 9)).toEqual(letters)
  expect(pickRandom([])).toBeUndefined()
})

test('heavy entries are drawn more often, and none twice', () => {
  const drawn = Array.from({ length: 400 }, () =>
    getWeightedRandomElements(letters, 2, (letter) => (letter === 'a' ? 5 : 1)),
  )
  expect(drawn.every(([first, second]) => first !== second)).toBe(true)
  // 'a' holds 5 of the total weight of 8, so about 400 × 5 / 8 = 250 draws should begin with it;
  // the bounds leave 50 either way for chance.
  const heavyFirst = drawn.filter(([first]) => first === 'a').length
  expect(heavyFirst).toBeGreaterThan(200)
  expect(heavyFirst).toBeLessThan(300)
})
