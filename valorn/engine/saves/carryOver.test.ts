import { carryOver } from './carryOver'

test.each([
  ['a change', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 5 }, { a: 2, b: 5 }],
  ['a removal', { a: { b: 1, c: 1 } }, { a: { c: 1 } }, { a: { b: 1, c: 7 } }, { a: { c: 7 } }],
  ['an addition', { a: {} }, { a: { constructor: 1 } }, { a: { d: 4 } }, { a: { d: 4, constructor: 1 } }],
  ['a changed entry of a list that grew', { a: [1, 2] }, { a: [1, 9] }, { a: [1, 2, 3] }, { a: [1, 9, 3] }],
  ['a change of what is gone', { a: { b: 1 } }, { a: { b: 2 } }, {}, { a: { b: 2 } }],
  ['nothing', { a: [{ b: 1 }], c: undefined }, { a: [{ b: 1 }] }, { a: [], d: 1 }, { a: [], d: 1 }],
])('%s is carried over, and everything else stays', (_, from: object, to: object, onto: object, expected) => {
  const before = JSON.stringify([from, to, onto])
  expect(carryOver(from, to, onto)).toEqual(expected)
  expect(JSON.stringify([from, to, onto])).toBe(before)
})
