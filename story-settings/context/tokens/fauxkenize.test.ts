import { fauxkenize } from './fauxkenize'
import { wordEndings } from './wordEndings'

test.each([
  ['', []],
  [' \n\t ', []],
  ['This memory will be permanently deleted.', 'This| memory| will| be| perman|ently| deleted|.'],
  ['Explore Memories', 'Exp|lore| Memories'],
  ['playing', '|playing'],
  [' where', ' |where'],
  ['Playing', 'Playing'],
  ['1,000.5', '1|,|000|.|5'],
  ["don't", "don|'t"],
  ['don’t', 'don|’t'],
  ['it’s “so”', 'it|’s| “|so|”'],
  ['memory_updated', 'm|e|m|o|r|y|_|u|p|d|a|t|e|d'],
  ['two  words', 'two| words'],
  ['the\nroad', 'the|\nroad'],
  ['one\n\n\rtwo', 'one|\n\n\r|two'],
  ['one\r\ntwo', 'one|\ntwo'],
  ['a 🦊!', 'a| 🦊|!'],
  ['café au', 'caf|é| au'],
  ['naïvement', 'na|ï|ve|ment'],
  ['_ada@post.example', '_ada@post.exam|p|l|e'],
  ['ada@post.example', 'ada|@|post|.|example'],
  ['Wait... what?!', 'Wait|...| what|?!'],
])('%j is cut as a model would', (text, expected) => {
  expect(fauxkenize(text)).toEqual(typeof expected === 'string' ? expected.split('|') : expected)
})

test('a word is cut before the longest ending that it has', () => {
  expect(wordEndings.size).toBe(527)
  expect(fauxkenize('unfortunately conditionals')).toEqual(['un', 'fortunately', ' con', 'ditionals'])
})
