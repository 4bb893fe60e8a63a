import { tokenLines } from './tokenLines'

test.each([
  ['as many as fit', ['one', ' two', ' six'], ['one| two', ' six']],
  ['a sign that is wider than a letter', ['was', ' ↵ It', '.'], ['was', ' ↵ It|.']],
  ['one that is wider than the line', ['a', 'hippopotamus', 'b'], ['a', 'hippopotamus', 'b']],
])('a line holds %s', (_, tokens, lines) => {
  const measures = { width: 8 * 6 + 2 * 4, fontSize: 10 }
  expect(tokenLines(tokens, measures).map((line) => line.join('|'))).toEqual(lines)
})
