import { act, fireEvent, screen } from '@testing-library/react-native'
import { router, Slot } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'

import { scriptedClient } from '../../foundation/graphql/scriptedClient'
import { config, TamaguiProvider } from '../../kit'
import { renderSearch } from '../search/renderSearch'
import { MobileSearchBar } from './MobileSearchBar'

const Layout = () => (
  <TamaguiProvider config={config} defaultTheme="dark">
    <Slot />
  </TamaguiProvider>
)

function openSearch(address: string) {
  const { wrapper, sentAs } = scriptedClient({ EventHookSendEventNative: () => ({ sendEvent: null }) })
  const routes = {
    _layout: Layout,
    search: MobileSearchBar,
    discover: () => null,
    '(tabs)/discover': () => null,
    'profile/[username]': () => null,
  }
  const page = renderRouter(routes, { initialUrl: `/search${address}`, wrapper })
  const field = () => screen.getByLabelText('Search')
  return {
    path: page.getPathname,
    isInTabs: () => page.getSegments().includes('(tabs)'),
    params: () => JSON.parse(JSON.stringify(page.getSearchParams())),
    searches: () => sentAs('EventHookSendEventNative').length,
    text: () => field().props.value,
    type: (text: string) => fireEvent.changeText(field(), text),
    submit: () => fireEvent(field(), 'submitEditing'),
    leave: () => fireEvent(field(), 'endEditing'),
  }
}

beforeEach(() => {
  jest.spyOn(console, 'debug').mockReturnValue()
})

test('what is typed becomes the address, and the name a pill', () => {
  const { type, submit, leave, params, searches, text } = openSearch('?returnPath=/&sort=new&username=ines')
  type('Dragons #High-Fantasy @mira')
  submit()
  leave()
  expect(params()).toEqual({
    returnPath: '/',
    searchTerm: 'Dragons',
    tags: 'high-fantasy',
    username: 'mira',
    sort: 'relevance',
  })
  expect(text()).toBe('#high-fantasy Dragons')
  expect(searches()).toBe(1)

  fireEvent.press(screen.getByLabelText('Remove username filter'))
  expect(params()).toEqual({
    returnPath: '/',
    searchTerm: 'Dragons',
    tags: 'high-fantasy',
    sort: 'relevance',
  })
})

test('leaving the field unedited searches nothing', () => {
  const { leave, params, searches } = openSearch('?tags=High%20Fantasy,lost+found&sort=new')
  leave()
  expect(params()).toMatchObject({ sort: 'new' })
  expect(searches()).toBe(0)
})

test('the field follows the address', () => {
  const { type, text } = openSearch('?searchTerm=owls')
  type('owls and')
  act(() => router.setParams({ searchTerm: 'cats', tags: 'cozy' }))
  expect(text()).toBe('#cozy cats')
})

test.each([
  ['?searchTerm=owls', '/discover'],
  ['?searchTerm=owls&username=a%20b&returnPath=/profile/a%2520b', '/profile/a b'],
  ['?searchTerm=owls&username=mira&returnPath=/', '/discover'],
])('a search at %s that is emptied leads to %s', (address, path) => {
  const page = openSearch(address)
  page.type('')
  page.submit()
  expect(page.path()).toBe(path)
  expect(page.isInTabs()).toBe(path === '/discover')
})

test('only what is longer than one character can be erased', () => {
  const { type } = openSearch('')
  type('o')
  expect(screen.queryByLabelText('Erase search')).toBeNull()
  type('ow')
  expect(screen.getByLabelText('Erase search')).toBeTruthy()
})

test("without one's own name a search leaves the bookmarks", async () => {
  const { seen, params } = await renderSearch({
    screen: 'search',
    address: '?username=mira&saved=true&contentType=adventure-scenario',
    children: <MobileSearchBar />,
  })
  await act(async () => fireEvent.press(screen.getByLabelText('Remove username filter')))
  expect(seen.filters.filters).toMatchObject({ contentType: 'scenario' })
  expect(seen.filters.filters).not.toHaveProperty('savedOnly')
  expect(params()).toEqual({ contentType: 'scenario' })
})
