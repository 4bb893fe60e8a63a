import { shallowCompare } from './shallowCompare'

const list: string[] = []

test.each([
  ['the same list under a key', { list }, { list }, true],
  ['equal lists under a key', { list }, { list: [] }, false],
  ['another value under an ignored key', { list, bookends: 1 }, { list, bookends: 2 }, true],
  ['one more key, even an ignored one', { list }, { list, bookends: 1 }, false],
  ['another key', { a: undefined }, { b: undefined }, false],
  ['a text and a number', '1', 1, false],
  ['nothing and a record', null, {}, false],
])('%s', (_, one, other, isSame) => {
  expect(shallowCompare(one, other, ['bookends'])).toBe(isSame)
})
