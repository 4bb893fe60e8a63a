/*
 * Holds the tips to 120 different texts of 70 to 195 characters.
 */
import { tips } from './tips'

test('there are 120 tips, each short enough to read while a story loads', () => {
  expect(new Set(tips).size).toBe(120)
  expect(tips.filter((tip) => tip.length < 70 || tip.length > 195)).toEqual([])
})
