import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { Text } from 'react-native'

import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { renderSearch } from '../search/renderSearch'
import { MobileSearchBar } from './MobileSearchBar'

async function openSearch(query: string) {
  const { events, params, path } = await renderScreen(<MobileSearchBar />, {
    path: `/search${query}`,
    pages: { '(tabs)/discover': () => <Text>Discover among the tabs</Text> },
  })
  const field = () => screen.getByLabelText('Search')
  return {
    path,
    params: () => JSON.parse(JSON.stringify(params())),
    searches: () => events().length,
    text: () => field().props.value,
    type: (text: string) => fireEvent.changeText(field(), text),
    submit: () => fireEvent(field(), 'submitEditing'),
    leave: () => fireEvent(field(), 'endEditing'),
  }
}

test('what is typed becomes the address, and the name a pill', async () => {
  const { type, submit, leave, params, searches, text } = await openSearch(
    '?returnPath=/&sort=new&username=ines',
  )
  type('Dragns #High-Fantasy @mira')
  submit()
  // As an iPhone corrects it.
  type('Dragons #High-Fantasy @mira')
  leave()
  await wait()
  expect(params()).toEqual({
    returnPath: '/',
    searchTerm: 'Dragons',
    tags: 'high-fantasy',
    username: 'mira',
    sort: 'relevance',
  })
  expect(text()).toBe('#high-fantasy Dragons')
  expect(searches()).toBe(1)

  await press('Remove username filter')
  expect(params()).toEqual({
    returnPath: '/',
    searchTerm: 'Dragons',
    tags: 'high-fantasy',
    sort: 'relevance',
  })
})

test('leaving the field unedited searches nothing', async () => {
  const { leave, params, searches } = await openSearch('?tags=High%20Fantasy,lost+found&sort=new')
  leave()
  await wait()
  expect(params()).toMatchObject({ sort: 'new' })
  expect(searches()).toBe(0)
})

test('words that were never sent open no search above the next page', async () => {
  const { type, path } = await openSearch('?searchTerm=owls')
  type('owls and cats')
  const field = screen.getByLabelText('Search')
  act(() => router.push('/rewards'))
  fireEvent(field, 'endEditing')
  await wait()
  expect(path()).toBe('/rewards')
})

test('the field follows the address', async () => {
  const { type, text } = await openSearch('?searchTerm=owls')
  type('owls and')
  act(() => router.setParams({ searchTerm: 'cats', tags: 'cozy' }))
  expect(text()).toBe('#cozy cats')
})

test.each([
  ['?searchTerm=owls', '/discover'],
  ['?searchTerm=owls&username=a%20b&returnPath=/profile/a%2520b', '/profile/a b'],
  ['?searchTerm=owls&username=mira&returnPath=/', '/discover'],
])('a search at %s that is emptied leads to %s', async (query, path) => {
  const page = await openSearch(query)
  page.type('')
  page.submit()
  page.leave()
  await wait()
  expect(page.path()).toBe(path)
  expect(screen.queryByText('Discover among the tabs') !== null).toBe(path === '/discover')
})

test('only what is longer than one character can be erased', async () => {
  const { type } = await openSearch('')
  type('o')
  expect(screen.queryByLabelText('Erase search')).toBeNull()
  type('ow')
  expect(screen.getByLabelText('Erase search')).toBeTruthy()
})

test("without one's own name a search leaves the bookmarks", async () => {
  const { seen, params } = await renderSearch({
    screen: 'search',
    query: '?username=mira&saved=true&contentType=adventure-scenario',
    children: <MobileSearchBar />,
  })
  await press('Remove username filter')
  expect(seen.filters.filters).toMatchObject({ contentType: 'scenario' })
  expect(seen.filters.filters).not.toHaveProperty('savedOnly')
  expect(params()).toEqual({ contentType: 'scenario' })
})
