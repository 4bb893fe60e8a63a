import { storyCardTypes } from '../record/storyCard'
import type { StoryCardRecord } from '../record/storyCard'
import { everyCard, needsSearch, shownCards } from './shownCards'

const card = (title: string, facts: Partial<StoryCardRecord> = {}): StoryCardRecord => ({
  __typename: 'StoryCard',
  ...{ id: title, title, type: 'character', value: '', keys: '', description: '' },
  ...{ useForCharacterCreation: false, updatedAt: '2026-01-01', deletedAt: null },
  ...facts,
})

const cards = [
  card('Maud', { value: "Maud's inn", updatedAt: '2026-01-02' }),
  card('The Ferryman’s Daughter', { type: 'location', keys: 'river', updatedAt: '2026-01-03' }),
  card('Firebolt', { type: 'spell', description: 'Costs an hour' }),
  card('Nobody', { type: null }),
  card('Gone', { deletedAt: '2026-01-04' }),
]

test.each([
  ['nothing', everyCard, ['The Ferryman’s Daughter', 'Maud', 'Firebolt', 'Nobody']],
  ['a word of an entry', { ...everyCard, search: 'INN' }, ['Maud']],
  ['what a phone writes', { ...everyCard, search: 'Maud’s ' }, ['Maud']],
  ['what others write', { ...everyCard, search: "ferryman's" }, ['The Ferryman’s Daughter']],
  ['the beginning of a type', { ...everyCard, search: 'loc' }, ['The Ferryman’s Daughter']],
  ['a word that only the notes have', { ...everyCard, search: 'hour' }, []],
  ['no type at all', { search: '', typeFilters: [] }, ['Nobody']],
  ['people’s own types', { search: '', typeFilters: ['custom'] }, ['Firebolt', 'Nobody']],
])('cards found by %s', (_, filters, titles) => {
  expect(shownCards(cards, filters).map(({ title }) => title)).toEqual(titles)
})

test.each([
  ['two cards', 2, everyCard, false],
  ['three cards', 3, everyCard, true],
  ['a search that finds none', 0, { ...everyCard, search: 'x' }, true],
  ['a type that is left out', 0, { search: '', typeFilters: storyCardTypes.slice(1) }, true],
])('the search field with %s', (_, shown, filters, isShown) => {
  expect(needsSearch(shown, filters)).toBe(isShown)
})
