import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'

import { getItem, setItem } from '../../foundation/store/deviceStore'
import { press, wait } from '../../foundation/testing/renderScreen'
import type { CardScenario } from '../card/CardSearchable'
import { scenario } from '../card/fakeStories'
import { renderSearch } from '../search/renderSearch'
import { DiscoverPageWrapper } from './DiscoverPageWrapper'

// A phone on which each card is 100 high.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: 390, height: 800 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: 390, height: 800 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: 390, height: 100 }),
}))

const openSearch = (query: string, find?: Parameters<typeof renderSearch>[0]['find']) =>
  renderSearch({ screen: 'search', query, find, children: <DiscoverPageWrapper title="Search" /> })

test('an empty search says what can be searched for', async () => {
  await openSearch('?tags=')
  expect(screen.getByText('Try searching for keywords, "#tags" or @usernames.')).toBeVisible()
  expect(screen.queryByLabelText('Filters')).toBeNull()
})

const unknown = "either couldn't be found or hasn't published anything yet."
const lost = () => {
  throw new Error('The connection was lost')
}

test.each<[string, string, () => CardScenario[], string[]]>([
  ['a story', '?username=ines', () => [scenario({ title: 'Owls' })], ['Owls', "You've reached the end"]],
  ['an unknown name', '?username=nobody', () => [], [`@nobody ${unknown}`, 'No Scenarios found.']],
  ["one's own name", '?username=mira', () => [], ['No Scenarios found.']],
  [
    "an author's missing story",
    '?username=ines&searchTerm=owls',
    () => [],
    ['Nothing found with search term owls.'],
  ],
  ['a term', '?searchTerm=owls', () => [], ['Nothing found with search term owls.']],
  ['a name while offline', '?username=nobody', lost, ['The connection was lost']],
])('a search for %s says how it went', async (_, query, find, texts) => {
  await openSearch(query, find)
  for (const text of texts) expect(screen.getByText(text)).toBeTruthy()
  if (!texts[0].includes(unknown)) expect(screen.queryByText(unknown, { exact: false })).toBeNull()
})

test('the next page is on its way before the cards run out', async () => {
  const stories = Array.from({ length: 200 }, (_, index) =>
    scenario({ id: `${index}`, title: `Story ${index}` }),
  )
  const { sentSearches } = await openSearch('?searchTerm=story', ({ offset = 0 }) =>
    stories.slice(offset, offset + 120),
  )
  const scroll = async (card: number) => {
    fireEvent.scroll(screen.getAllByText(/^Story/)[0], {
      nativeEvent: { contentOffset: { x: 0, y: card * 100 } },
    })
    await wait(2000)
  }
  expect(sentSearches()).toHaveLength(1)
  await scroll(40)
  expect(sentSearches()).toHaveLength(1)
  await scroll(60)
  expect(sentSearches()).toMatchObject([{}, { input: { offset: 120 } }])
  await scroll(195)
  expect(screen.getByText("You've reached the end")).toBeTruthy()
})

test('a view picked once is shown again, and each width has its own', async () => {
  await setItem('mobile-discover-view', 'compact')
  await openSearch('?searchTerm=owls')
  expect(screen.getByLabelText('Compact view')).toBeSelected()
  await press('Grid view')
  expect(await getItem('mobile-discover-view')).toBe('grid')
  expect(await getItem('desktop-discover-view')).toBeNull()
})

test.each([
  ['the tab, which leaves it as it was', {}, 'adventure'],
  ['a link to another list', { sort: 'popular' }, 'scenario'],
])('an open discover page follows %s', async (_, address, contentType) => {
  const { seen, change, params } = await renderSearch({
    screen: 'discover',
    children: <DiscoverPageWrapper title="Discover" />,
  })
  await change({ contentType: 'adventure' })
  await act(async () => router.setParams({ contentType: undefined, ...address }))
  expect(seen.filters.filters).toMatchObject({ contentType })
  expect(params()).toEqual({ ...address, contentType })
})

test('an iPad, which has no back button, leads out of a list that a link has opened', async () => {
  const { path } = await renderSearch({
    screen: 'discover',
    width: 834,
    children: <DiscoverPageWrapper title="Discover" />,
  })
  await press('back')
  expect(path()).toBe('/')
})
