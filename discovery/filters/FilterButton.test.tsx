import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'

import { globalModalsState } from '../../foundation/modals/modalState'
import { renderSearch } from '../search/renderSearch'
import type { SearchFilters } from '../search/searchFilters'
import { FilterButton } from './FilterButton'
import { SearchPillSwitches } from './SearchPillSwitches'

type SetUp = Omit<Parameters<typeof renderSearch>[0], 'children'>

/** Of a pill and a box of the same name, the pill. */
const press = (name: string) => act(async () => fireEvent.press(screen.getAllByLabelText(name)[0]))

async function openFilters(setUp: SetUp) {
  const page = await renderSearch({
    ...setUp,
    children: (
      <>
        <SearchPillSwitches isCurrentUser />
        <FilterButton />
      </>
    ),
  })
  await press('Filters')
  return { ...page, filters: () => page.seen.filters.filters }
}

const boxes = (state?: { checked: boolean }) =>
  screen.getAllByRole('checkbox', state).map(({ props }) => props['aria-label'] ?? props.accessibilityLabel)

const ratings = ['Everyone', 'Teen', 'Mature']
const starts = ['Story', 'Character Creator', 'Multiple Choice']

test.each<[string, SetUp, string[]]>([
  ['scenarios', { screen: 'discover' }, [...ratings, ...starts, 'Following', '3rd Person']],
  [
    'adventures',
    { screen: 'discover', query: '?contentType=adventure' },
    [...ratings, 'Following', 'Multiplayer'],
  ],
  ["the person's own adventures", { screen: 'profile', username: 'mira' }, ['Multiplayer']],
  ['the trash', { screen: 'profile', username: 'mira', query: '?trash=true' }, ['Scenarios', 'Adventures']],
])('%s have their own filters', async (_, setUp, labels) => {
  await openFilters(setUp)
  expect(boxes()).toEqual(labels)
})

test('filters that differ from what the page starts with can be reset together', async () => {
  const { filters } = await openFilters({ screen: 'discover' })
  expect(screen.queryByLabelText('Reset filters')).toBeNull()
  await press('3rd Person')
  await press('Following')
  expect(filters()).toMatchObject({ thirdPerson: true, following: true })
  await press('Reset filters')
  expect(filters()).toMatchObject({ thirdPerson: false, following: false })
  expect(screen.queryByLabelText('Reset filters')).toBeNull()
})

test('"Past Week" lists what is at most seven days old', async () => {
  const { filters } = await openFilters({ screen: 'discover' })
  await press('Content From')
  const pastWeek = screen.getByText('Past Week', { includeHiddenElements: true })
  await act(async () => fireEvent.press(pastWeek))
  expect(filters().timeRange).toBe('7')
})

test('a guest who wants to see whom they follow is asked to sign in', async () => {
  const { filters } = await openFilters({ screen: 'discover', person: { isAnonymous: true } })
  await press('Following')
  expect(filters().following).toBe(false)
  expect(globalModalsState.getState().loginRequiredOpen).toBeTruthy()

  await act(async () => router.push('/signin'))
  await waitFor(() =>
    expect(screen.queryByLabelText('Following', { includeHiddenElements: true })).toBeNull(),
  )
})

test('a type ticked again comes last, and none at all can be ticked', async () => {
  const { filters } = await openFilters({ screen: 'discover' })
  for (const name of ['Story', 'Story', 'Character Creator', 'Multiple Choice']) await press(name)
  expect(filters().type).toBe('simple')
  await press('Story')
  expect(filters().type).toBe('')
  expect(boxes({ checked: true })).toEqual(['Everyone', 'Teen'])
})

test.each<[string, SearchFilters]>([
  ['Bookmarks', { savedOnly: true, contentType: 'adventure-scenario' }],
  ['Trash', { deletedOnly: true, contentType: 'adventure-scenario' }],
  ['Scenarios', { contentType: 'scenario' }],
])('the pill %s lists nothing else', async (pill, { savedOnly, deletedOnly, contentType }) => {
  const { filters } = await openFilters({ screen: 'profile', username: 'mira', query: '?saved=true' })
  await press(pill)
  expect(filters()).toMatchObject({ contentType })
  expect([filters().savedOnly, filters().deletedOnly]).toEqual([savedOnly, deletedOnly])
})
