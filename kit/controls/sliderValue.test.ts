/*
 * Checks the slider's arithmetic with plain numbers, without rendering.
 */
import { canReset, typedValue, valueAt, valueBoxWidth } from './sliderValue'

// Number() alone would read 0x40 as 64; here it counts as no number and gives the least value.
test.each([
  ['letters', 25],
  ['0x40', 25],
  ['500', 100],
  ['10', 25],
  [' 40 ', 40],
  ['4.55e1', 45.5],
  ['45,5', 45.5],
  ['', 25],
])('%j typed into a range of 25 to 100 gives %d', (text, value) => {
  expect(typedValue(text, 25, 100)).toBe(value)
})

// For 0.47: 0.846 of the range is 8.46 steps, rounded to 8, so 0.1 + 0.8 = 0.9.
test.each([
  [-0.2, 0.1],
  [0.5, 1],
  [0.47, 0.9],
  [1.3, 1.9],
])('a finger at %d of the track gives %d', (place, value) => {
  expect(valueAt(place, 0.1, 0.1, 1.9)).toBe(value)
})

test.each([
  [0.75, 0.7, false, false],
  [0.75, 0.7, true, true],
  [1.2, 0.7, false, true],
  [0.7, 0.7, true, false],
])('from %d back to %d, exactly: %s, offers a reset: %s', (value, defaultValue, isExact, offered) => {
  expect(canReset(value, defaultValue, isExact)).toBe(offered)
})

// One character takes 8 + 26 = 34, as does an empty box.
test('the value box grows with its number', () => {
  expect(['', '7', '12.5'].map(valueBoxWidth)).toEqual([34, 34, 58])
})
