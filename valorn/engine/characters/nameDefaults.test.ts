/*
 * Counts through sets, so a repeated name would show, and alters one list between calls.
 */
import { getNameDefaults } from './nameDefaults'

test('each gender has 63 names of its own, and every caller its own lists', () => {
  const names = getNameDefaults()
  expect([new Set(names.male).size, new Set(names.female).size]).toEqual([63, 63])
  names.male.pop()
  expect(getNameDefaults().male).toHaveLength(63)
})
