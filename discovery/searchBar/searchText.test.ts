import { readSearchText, writeSearchText, type SearchWords } from './searchText'

test.each<[string, SearchWords]>([
  ['old castle', { searchTerm: 'old castle', tags: [] }],
  ['old #Fantasy castle @mira_7', { searchTerm: 'old  castle', tags: ['fantasy'], username: 'mira_7' }],
  ['#one "#Two Words" #three-3', { searchTerm: '', tags: ['two words', 'one', 'three-3'] }],
  ['#a #b #c #d #e rest', { searchTerm: 'rest', tags: ['a', 'b', 'c'] }],
  ['lost @ sea', { searchTerm: 'lost @ sea', tags: [] }],
  ['only #', { searchTerm: 'only #', tags: [] }],
])('%s', (typed, words) => {
  expect(readSearchText(typed)).toEqual(words)
})

test.each([
  [['high-fantasy', 'sci-fi/50s'], 'dragons'],
  [['slice of life'], ''],
  [['été', "dragon's-den", 'c++'], 'two words'],
  [[], 'no tags'],
])('tags %j and "%s" come back out of the field as they went in', (tags, searchTerm) => {
  expect(readSearchText(writeSearchText(tags, searchTerm))).toEqual({ tags, searchTerm })
})
