/*
 * Runs search() against the seeded stories and people, mostly as tobias. Tables of cases check
 * single filters: one for inputs that must find something fitting, one for inputs that must find
 * nothing. The later tests cover order, paging, the lists of one's own and speed. Many
 * expectations are worked out from the same seed data, so changing that data can break them.
 */
import type { Story } from '../content/records'
import { adventures, allStories, scenarios } from '../content/stories'
import { people } from '../foundation/people'
import { search } from './search'
import type { SearchInput } from './search'

const tobias = people.get('tobias')!
/**
 * 200 is the most that search() gives at once; the usual 50 could hide a wrong story further down.
 * A case may still set its own limit.
 */
const find = (input: SearchInput, person = tobias) => search({ limit: 200, ...input }, person)

/**
 * Works for published stories, which have a publishedAt.
 */
const days = (story: Story) => (Date.now() - Date.parse(story.publishedAt!)) / 86_400_000
/**
 * Scenarios count as 0 and so fail a test for several players.
 */
const playersOf = (story: Story) => (story.contentType === 'adventure' ? story.players.length : 0)
const author = (story: Story) => people.get(story.userId)!.username

// Each row has a name, an input and a check that every story found must pass.
test.each<[string, SearchInput, (story: Story) => boolean]>([
  ['scenarios, when no type is asked for', {}, (story) => story.contentType === 'scenario'],
  ['one rating', { contentRatingFilters: ['Mature'] }, (story) => story.contentRating === 'Mature'],
  ['nothing unrated', { safe: true }, (story) => story.contentRating !== 'Unrated'],
  ['the last week', { timeRange: '7' }, (story) => days(story) < 7],
  ['third-person scenarios', { thirdPerson: true }, (story) => story.thirdPerson],
  [
    'adventures of several players',
    { contentType: 'adventure', thirdPerson: true },
    (story) => playersOf(story) > 1,
  ],
  [
    'two ways to start',
    { type: 'characterCreator-multipleChoice' },
    (story) => story.contentType === 'scenario' && story.type !== 'simple',
  ],
  [
    'every tag',
    { tags: ['Comedy', 'office'] },
    ({ tags }) => tags.includes('comedy') && tags.includes('office'),
  ],
  [
    'a tag, however its words are joined',
    { tags: ['Magic School'] },
    ({ tags }) => tags.includes('magic-school'),
  ],
  ['no such tag', { notTags: ['comedy'] }, ({ tags }) => !tags.includes('comedy')],
  ['an author, in any case', { username: 'MOSSY' }, (story) => author(story) === 'mossy'],
  ['people one follows', { following: true }, ({ userId }) => tobias.followingIds.includes(userId)],
  ['what many voted for', { minTotalVotes: 500 }, ({ voteCount }) => voteCount >= 500],
])('finds %s', (_, input, fits) => {
  // An empty result would pass any check, so it is ruled out first. Filtering for misfits makes a
  // failure print the stories at fault.
  const found = find(input)
  expect(found).not.toEqual([])
  expect(found.filter((story) => !fits(story))).toEqual([])
})

// Empty is not the same as missing: [] allows no rating and "" names no type, while leaving the
// field out lifts or defaults the filter.
test.each<[string, SearchInput]>([
  ['no rating', { contentRatingFilters: [] }],
  ['no type', { contentType: '' }],
  ['no way to start', { type: '' }],
  ['an unknown author', { username: 'nobody.at.all' }],
  ['a word that nobody wrote', { searchTerm: 'inn xyzzy' }],
  ['a page past the end', { offset: 10_000 }],
])('%s finds nothing', (_, input) => {
  expect(find(input)).toEqual([])
})

test('all words must be somewhere, and titles come first', () => {
  // The two words may match in different places, one in the title and the other in a tag, for
  // example.
  const titles = find({ searchTerm: 'goose wholesome', sortOrder: 'relevance' }).map(({ title }) => title)
  expect(titles).toEqual(['Apology Tour of a Reformed Goose'])
  expect(find({ searchTerm: 'lighthouse', sortOrder: 'relevance' })[0].title).toMatch(/^Lighthouse/)
})

test.each<[string, (story: Story) => number]>([
  ['new', (story) => Date.parse(story.publishedAt!)],
  ['updated', (story) => Date.parse(story.editedAt)],
])('"%s" brings the latest first', (sortOrder, read) => {
  const places = find({ sortOrder }).map(read)
  // Sorts a copy, since sort() changes its array and would make the comparison pass by itself.
  expect(places).toEqual([...places].sort((one, other) => other - one))
})

test('pages follow each other without a gap or a repetition', () => {
  const input = { contentType: 'adventure-scenario', sortOrder: 'popular' }
  // Counts what tobias should see without using search(). Trash and blocked authors are not
  // considered, so the count holds while the seed has no published story hidden for those reasons.
  const all = allStories().filter(
    (story) =>
      story.published && !story.blockedAt && !(story.contentType === 'scenario' && story.parentScenarioId),
  )
  const ids: string[] = []
  // The offset is the number of stories gathered so far, and an empty page ends the loop.
  for (let next = find(input); next.length; next = find({ ...input, offset: ids.length })) {
    ids.push(...next.map(({ id }) => id))
  }
  // A gap shows in the length, a repetition in the size of the set.
  expect(ids).toHaveLength(all.length)
  expect(new Set(ids).size).toBe(all.length)
})

test('"Unrated" with one\'s own name finds all that is one\'s own, and others never see it', () => {
  const input = {
    username: 'tobias.renn',
    contentRatingFilters: ['Unrated'],
    contentType: 'adventure-scenario',
  }
  const own = allStories().filter(({ userId, deletedAt }) => userId === 'tobias' && !deletedAt)
  expect(find(input)).toHaveLength(own.length)
  // Makes sure an unpublished story is among them; otherwise the test could not tell the own list
  // from the public one.
  expect(own.some(({ published }) => !published)).toBe(true)

  // The undefined overrides the spread filter, so mira sees any rating.
  const others = find({ ...input, contentRatingFilters: undefined }, people.get('mira'))
  expect(others.map(({ id }) => id).sort()).toEqual(
    own
      .filter(({ published }) => published)
      .map(({ id }) => id)
      .sort(),
  )
})

test("bookmarks and trash are lists of one's own", () => {
  const everything = {
    username: 'tobias.renn',
    contentType: 'adventure-scenario',
    contentRatingFilters: ['Unrated'],
  }
  const saved = find({ ...everything, savedOnly: true })
  expect(saved.length).toBeGreaterThan(5)
  expect(saved.every(({ savedBy }) => savedBy.includes('tobias'))).toBe(true)
  const trashed = find({ ...everything, deletedOnly: true })
  // Sorted, because the order of the trash is not the point here.
  expect(trashed.map(({ id }) => id).sort()).toEqual(['fog-signal', 'tobias-trash'])
})

test('a search through everything takes less than 5 ms', () => {
  const input = { contentType: 'adventure-scenario', searchTerm: 'the', sortOrder: 'relevance' }
  const times = Array.from({ length: 20 }, () => {
    const start = performance.now()
    find(input)
    return performance.now() - start
  })
  // Guards the measurement: a small seed would make the limit easy to meet.
  expect(scenarios.all().length + adventures.all().length).toBeGreaterThan(1400)
  // The fastest of 20 runs counts, so warming up or a pause in one of them does not fail the test.
  expect(Math.min(...times)).toBeLessThan(5)
})
