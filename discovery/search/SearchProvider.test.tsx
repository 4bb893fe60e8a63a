import { act } from '@testing-library/react-native'
import { router } from 'expo-router'

import { getItem, setItem } from '../../foundation/store/deviceStore'
import { renderSearch } from './renderSearch'
import type { SearchFilters } from './searchFilters'
import { ownProfileInput, searchInput } from './searchInput'

type SetUp = Parameters<typeof renderSearch>[0]

test.each<[string, SetUp, SearchFilters]>([
  ['the last choice', { screen: 'discover' }, { sortOrder: 'new', timeRange: '7', following: true }],
  [
    'the address before the last choice',
    { screen: 'discover', query: '?sort=popular&saved=true&tags=a,b' },
    { sortOrder: 'popular', timeRange: '7', savedOnly: true, tags: ['a', 'b'] },
  ],
  ['no choice made elsewhere', { screen: 'search' }, { sortOrder: 'relevance', timeRange: '0' }],
  [
    "the reader's ratings on another's profile",
    { screen: 'profile', username: 'ines', settings: { safeSearch: true, contentRatingFilters: ['Mature'] } },
    { safe: true, contentRatingFilters: ['Mature'], sortOrder: 'popular', username: 'ines' },
  ],
  [
    'everything on the own profile',
    { screen: 'profile', username: 'mira', settings: { contentRatingFilters: ['Teen'] } },
    { safe: false, contentRatingFilters: ['Unrated'], sortOrder: 'updated', contentType: 'adventure' },
  ],
])('a list starts with %s', async (_, setUp, filters) => {
  await setItem('discover-filters', { sortOrder: 'new', timeRange: '7', following: true, tags: 'odd' })
  const { seen } = await renderSearch(setUp)
  expect(seen.filters.filters).toMatchObject(filters)
})

test.each([
  ['popular', 'popular'],
  ['hot', 'trending'],
])('with the flag saying "%s" the discover page returns to %s stories', async (variation, sortOrder) => {
  const { seen } = await renderSearch({ screen: 'discover', flags: { popular_vs_trending: variation } })
  expect(seen.filters.defaultFilters).toMatchObject({ sortOrder })
})

test('a change shows in the address, is remembered and reported', async () => {
  const { seen, change, params, events } = await renderSearch({ screen: 'discover' })
  await act(async () => {
    seen.filters.setFilters({ following: true })
    seen.filters.setFilters({ sortOrder: 'new' })
  })
  expect(seen.filters.filters).toMatchObject({ following: true, sortOrder: 'new' })
  expect(params()).toEqual({ following: 'true', sort: 'new' })
  expect(await getItem('discover-filters')).toEqual({
    sortOrder: 'new',
    timeRange: '0',
    thirdPerson: false,
    following: true,
  })

  await change({ following: false })
  expect(params()).toEqual({ sort: 'new' })
  expect(events()).toEqual(Array(3).fill('filters_updated'))
})

test('an open discover page follows a link to another list, and loses it with the next', async () => {
  const { seen, change, params } = await renderSearch({ screen: 'discover' })
  await change({ contentType: 'adventure' })
  const gone = { contentType: undefined, sort: undefined }
  await act(async () => router.setParams({ ...gone, tags: 'guide' }))
  expect(seen.filters.filters).toMatchObject({ tags: ['guide'], contentType: 'scenario' })
  await change({ sortOrder: 'new' })
  expect(params()).toEqual({ tags: 'guide', sort: 'new' })
  expect(seen.filters.filters.tags).toEqual(['guide'])
  await act(async () => router.setParams({ ...gone, tags: undefined }))
  expect(seen.filters.filters).toMatchObject({ contentType: 'scenario', sortOrder: 'new' })
  expect(seen.filters.filters).not.toHaveProperty('tags')
})

test.each<[string, SearchFilters]>([
  ['?following=false&tags=cozy,', { following: false, tags: ['cozy'] }],
  ['?saved=1&trash=&multiplayer=yes', { thirdPerson: false }],
])('an address written in another way than the page would, %s, is followed once', async (query, filters) => {
  const { seen, sentSearches } = await renderSearch({ screen: 'discover', query })
  expect(seen.filters.filters).toMatchObject(filters)
  expect(sentSearches()).toHaveLength(1)
})

test('a search lists what its address says, and keeps the order chosen there', async () => {
  const { seen, change, sentSearches } = await renderSearch({
    screen: 'search',
    query: '?tags=high-fantasy',
  })
  await change({ sortOrder: 'new' })
  await act(async () => router.setParams({ searchTerm: 'dragons', username: 'ines', sort: 'relevance' }))
  expect(seen.filters.filters).toMatchObject({
    tags: ['high-fantasy'],
    searchTerm: 'dragons',
    username: 'ines',
    sortOrder: 'new',
  })

  await act(async () => router.setParams({ searchTerm: '', tags: undefined, username: undefined }))
  const everything = { searchTerm: 'x', tags: ['x'], username: 'x' }
  for (const cleared of Object.keys(everything)) expect(seen.filters.filters).not.toHaveProperty(cleared)
  expect(sentSearches()).toHaveLength(4)
  expect(await getItem('discover-filters')).toBeNull()
})

test('back from the bookmarks, the own profile asks for the very input that others write to', async () => {
  const { seen, change } = await renderSearch({ screen: 'profile', username: 'mira' })
  await change({ savedOnly: true, contentType: 'adventure-scenario' })
  await change({ savedOnly: undefined, deletedOnly: undefined, contentType: 'scenario' })
  expect(Object.entries(searchInput(seen.filters.filters)).sort()).toEqual(
    Object.entries(ownProfileInput('mira', 'scenario')).sort(),
  )
})
