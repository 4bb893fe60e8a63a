import { act } from '@testing-library/react-native'

import { askForLost, catchUp } from '../../foundation/graphql/reconnection'
import { scenario } from '../card/fakeStories'
import { renderSearch } from './renderSearch'
import { searchCacheFor } from './searchCaches'

const PAGE = 120

const catalogue = (count: number) => Array.from({ length: count }, (_, index) => scenario({ id: `${index}` }))

/** A screen over a catalogue that can change between its requests. */
async function openCatalogue(count: number, screen: 'discover' | 'profile' = 'discover') {
  const service = { stories: catalogue(count), isDown: false }
  const page = await renderSearch({
    screen,
    find: ({ offset = 0 }) => {
      if (service.isDown) throw new Error('The connection was lost')
      return service.stories.slice(offset, offset + PAGE)
    },
  })
  return {
    ...page,
    service,
    content: () => page.seen.content,
    shown: () => page.seen.content.contentItems.map(({ id }) => id),
    /** Brings a page, which enters the list little by little. */
    paginate: () =>
      act(async () => {
        page.seen.content.paginate()
        await jest.advanceTimersByTimeAsync(2000)
      }),
    refetch: () => act(async () => page.seen.content.refetch()),
  }
}

test.each([
  [119, 0],
  [120, 1],
  [300, 3],
])('%i stories end after %i more pages, with no request too many', async (count, pages) => {
  const { content, shown, paginate, sentSearches } = await openCatalogue(count)
  for (let page = 0; page < pages; page++) {
    expect(content().noMoreResults).toBe(false)
    await paginate()
  }
  await paginate()
  expect(content()).toMatchObject({ noMoreResults: true, hasItems: true })
  expect(shown()).toHaveLength(count)
  expect(sentSearches()).toHaveLength(1 + pages)
})

test('a page adds only what is new, and one with nothing new ends the list', async () => {
  const { content, shown, paginate, service } = await openCatalogue(130)
  // Ten stories were published since, which push known ones onto the second page.
  service.stories = [...catalogue(10).map(({ id }) => scenario({ id: `new-${id}` })), ...service.stories]
  await paginate()
  expect(shown()).toEqual(catalogue(130).map(({ id }) => id))

  service.stories = [...service.stories, ...catalogue(10)]
  await paginate()
  expect(content().noMoreResults).toBe(true)
})

test('everything past page one can be reached again after a refresh', async () => {
  const { content, shown, paginate, refetch } = await openCatalogue(130)
  await paginate()
  await paginate()
  expect(content().noMoreResults).toBe(true)
  await refetch()
  expect(shown()).toHaveLength(PAGE)
  expect(content().noMoreResults).toBe(false)
  await paginate()
  expect(shown()).toHaveLength(130)
})

test('a page that fails leaves the list, and is asked for again only after a while', async () => {
  const { content, shown, paginate, service, sentSearches } = await openCatalogue(130)
  service.isDown = true
  await paginate()
  await paginate()
  expect(sentSearches()).toHaveLength(2)
  expect(shown()).toHaveLength(PAGE)
  expect(content().noMoreResults).toBe(false)

  service.isDown = false
  jest.advanceTimersByTime(10_000)
  await paginate()
  expect(shown()).toHaveLength(130)
})

test('a page that a lost connection kept away comes by itself once it is back', async () => {
  const { client, shown, paginate, service } = await openCatalogue(130)
  service.isDown = true
  await paginate()
  service.isDown = false
  await act(async () => {
    catchUp(client)
    await jest.advanceTimersByTimeAsync(2000)
  })
  expect(shown()).toHaveLength(130)
})

test('a page that arrives after a refresh of a changed list is left out', async () => {
  const { content, shown, paginate } = await openCatalogue(400)
  await paginate()
  await act(async () => {
    content().paginate()
    content().refetch()
  })
  await paginate()
  expect(shown()).toEqual(catalogue(240).map(({ id }) => id))
})

test('a failed refresh keeps the list and says so until the next one succeeds', async () => {
  const { content, refetch, service } = await openCatalogue(3)
  service.isDown = true
  await refetch()
  expect(content()).toMatchObject({
    error: ['The connection was lost', 'error'],
    contentItems: { length: 3 },
  })
  service.isDown = false
  await refetch()
  expect(content().error).toEqual(['', 'error'])
})

test('a list whose refresh was lost can be read to its end once the service is back', async () => {
  const { client, content, paginate, refetch, service, shown } = await openCatalogue(130)
  await paginate()
  await paginate()
  expect(content().noMoreResults).toBe(true)
  service.isDown = true
  await refetch()
  service.isDown = false
  await act(async () => askForLost(client))
  expect(content()).toMatchObject({ error: ['', 'error'], contentItems: { length: 120 } })
  await paginate()
  expect(shown()).toHaveLength(130)
})

test('what nothing was found for is named', async () => {
  const { content, change } = await openCatalogue(0)
  expect(content()).toMatchObject({ noMoreResults: true, noContentMessage: 'No Scenarios found.' })
  await change({ contentType: 'adventure' })
  expect(content().noContentMessage).toBe('No Adventures found.')
  await change({ searchTerm: 'owls' })
  expect(content().noContentMessage).toBe('Nothing found with search term owls.')
})

test.each([
  ['profile', ''],
  ['search', '?username=mira'],
] as const)(
  'on the %s page a story leaves and enters lists as soon as it is trashed or saved',
  async (screen, query) => {
    const stories = [
      scenario({ id: 'kept' }),
      scenario({ id: 'saved', isSaved: true }),
      scenario({ id: 'gone', deletedAt: 'now' }),
    ]
    const { seen, change } = await renderSearch({ screen, query, username: 'mira', find: () => stories })
    const shown = () => seen.content.contentItems.map(({ id }) => id)
    expect(shown()).toEqual(['kept', 'saved'])
    await change({ savedOnly: true })
    expect(shown()).toEqual(['saved'])
    await change({ savedOnly: undefined, deletedOnly: true })
    expect(shown()).toEqual(['gone'])
  },
)

test.each([
  ['0', false, 'searchDayCache'],
  ['1', false, 'searchMinuteCache'],
  ['7', false, 'searchHourCache'],
  ['30', false, 'searchDayCache'],
  ['soon', false, 'searchDayCache'],
  ['7', true, 'searchNoCache'],
])('a list that reaches %s days back (own profile: %s) reads %s', (timeRange, isOwnProfile, key) => {
  expect(searchCacheFor(timeRange, isOwnProfile).key).toBe(key)
})
