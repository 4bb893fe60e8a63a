import { useQuery } from '@apollo/client/react'
import { act, fireEvent, screen } from '@testing-library/react-native'

import { newUser } from '../../foundation/graphql/fakeNetwork'
import { scriptedClient } from '../../foundation/graphql/scriptedClient'
import { UserContext } from '../../foundation/user/useUser'
import { renderWithKit, resizeWindow } from '../../kit/testing/renderWithKit'
import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from '../actions/recentlyPlayed'
import { Card, type CardProps } from './Card'
import type { CardContent } from './CardSearchable'
import { adventure, scenario } from './fakeStories'

jest.mock('../../foundation/identity/AuthContext', () => ({
  useAuthContext: () => ({ firebaseUser: { isAnonymous: false } }),
}))
const mockPush = jest.fn()
jest.mock('expo-router', () => ({
  useRouter: () => ({ push: mockPush }),
  useSegments: () => ['(tabs)'],
  useGlobalSearchParams: () => ({}),
}))

/** Shows the card as a list does, with the record that the cache holds. */
function show(story: CardContent, props: Partial<CardProps> = {}) {
  const script = scriptedClient({
    EventHookSendEventNative: () => ({ sendEvent: null }),
    RemoveContentPreference: () => ({ removeContentPreference: { success: true, message: '', code: null } }),
  })
  const list = { query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED }
  script.client.writeQuery({ ...list, data: { recentlyPlayed: [story] } })

  function List() {
    const { data } = useQuery(GET_RECENTLY_PLAYED, { variables: RECENTLY_PLAYED })
    return data?.recentlyPlayed?.map((held) => <Card key={held.id} data={held} {...props} />)
  }
  renderWithKit(
    <UserContext value={{ user: newUser({ sub: 'pip' }) } as never}>
      {script.wrapper({ children: <List /> })}
    </UserContext>,
  )
  const events = () =>
    script.sentAs('EventHookSendEventNative').map(({ input }) => (input as { eventName: string }).eventName)
  return { events }
}

const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))

beforeEach(() => {
  jest.useRealTimers()
  jest.clearAllMocks()
  jest.spyOn(console, 'debug').mockReturnValue()
  resizeWindow(390)
})

const title = 'The Last Lamp'
const author = { pathname: '/profile', params: { username: 'Ann' } }

test.each<[string, CardContent, string, unknown, string]>([
  [
    'the card',
    scenario(),
    title,
    '/scenario/short1/the-last-lamp',
    'content_card_view_button_pressed carousel_card_viewed',
  ],
  [
    'an untitled card',
    scenario({ title: '' }),
    'Untitled',
    '/scenario/short1/untitled',
    'content_card_view_button_pressed carousel_card_viewed',
  ],
  ['a card in the trash', scenario({ deletedAt: '2026-01-01' }), title, null, ''],
  [
    'Play',
    scenario(),
    'Play',
    '/scenario/short1/the-last-lamp/play',
    'card_play_scenario carousel_card_played',
  ],
  [
    'Continue',
    adventure({ userJoined: true }),
    'Continue',
    '/adventure/short1/the-last-lamp/play',
    'card_play_adventure carousel_card_played',
  ],
  [
    'Read',
    adventure(),
    'Read',
    '/adventure/short1/the-last-lamp/read',
    'card_play_adventure carousel_card_played',
  ],
  ['the author', scenario(), 'Ann', author, 'carousel_card_profile_viewed'],
])('pressing %s opens one place', async (_, story, text, place, reported) => {
  const { events } = show(story, { carouselId: 'week' })
  await press(text)
  expect(mockPush.mock.calls).toEqual(place ? [[place]] : [])
  expect(events().join(' ')).toBe(reported)
})

test.each(['grid', 'list', 'compact'] as const)(
  'a hidden scenario in the %s view only offers itself back',
  async (view) => {
    show(scenario({ isDisliked: true }), { view })
    expect(screen.queryByText(title)).toBeNull()
    await press("You've hidden this content.")
    expect(mockPush).not.toHaveBeenCalled()

    await act(async () => fireEvent.press(screen.getByLabelText('Undo')))
    expect(screen.getByText(title)).toBeTruthy()
  },
)

test('a count that the service leaves out is shown as none', () => {
  show(scenario({ voteCount: null as never }), { view: 'list' })
  screen.getByText('0')
})

test('a menu that was closed stays closed when its row comes back from other stories', async () => {
  jest.useFakeTimers()
  const { wrapper } = scriptedClient({ EventHookSendEventNative: () => ({ sendEvent: null }) })
  const row = (id: string) => (
    <UserContext value={{ user: newUser({ sub: 'pip' }) } as never}>
      {wrapper({ children: <Card data={scenario({ id })} view="list" /> })}
    </UserContext>
  )
  const { rerender } = renderWithKit(row('first'))
  await act(async () => fireEvent.press(screen.getByLabelText('More options')))
  await act(async () => fireEvent.press(screen.getByText('Share'), { stopPropagation() {} }))
  act(() => jest.advanceTimersByTime(1000))
  for (const id of ['second', 'first']) {
    expect(screen.queryByText('Share')).toBeNull()
    rerender(row(id))
  }
  expect(screen.queryByText('Share')).toBeNull()
})
