import AsyncStorage from '@react-native-async-storage/async-storage'
import { act, fireEvent, screen } from '@testing-library/react-native'

import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from '../discovery/actions/recentlyPlayed'
import { scenarioOf } from '../discovery/card/fakeStories'
import { globalModalsState } from '../foundation/modals/modalState'
import { useToastStore } from '../kit/toasts/toastStore'
import { MultiplayerStartModal } from './MultiplayerStartModal'
import { renderHost } from './testing/renderHost'

const adventure = (id: string) => {
  const { adventuresPlayed, isDisliked, ...story } = scenarioOf(id)
  return {
    ...story,
    __typename: 'Adventure' as const,
    contentType: 'adventure',
    actionCount: 3,
    userJoined: true,
    playPublicId: null,
    playerCount: 2,
  }
}

const answer = (facts: object) => () => ({
  joinMultiplayerAdventure: {
    __typename: 'JoinMultiplayerAdventureResponse',
    success: true,
    message: null,
    adventure: null,
    ...facts,
  },
})

async function openSheet(joined = answer({})) {
  const app = await renderHost({
    route: 'home',
    screen: MultiplayerStartModal,
    address: '/home',
    answers: { MultiplayerStartModalJoinAdventure: joined },
  })
  act(() => globalModalsState.setState({ multiplayerModalOpen: true }))
  return app
}

const join = async (code: string) => {
  fireEvent.changeText(screen.getByLabelText('Game code'), code)
  await act(async () => fireEvent.press(screen.getByText('Join game')))
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'debug').mockReturnValue()
  useToastStore.setState(useToastStore.getInitialState())
})
afterEach(() => jest.useRealTimers())

test('a game that somebody joins opens, and is the first of those played recently', async () => {
  const { client, path, sentAs } = await openSheet(
    answer({ adventure: { ...adventure('new'), nsfw: false, allPlayers: [] } }),
  )
  const held = { recentlyPlayed: [adventure('old')] }
  client.writeQuery({ query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED, data: held })

  await join(' piC 42 ')
  expect(sentAs('MultiplayerStartModalJoinAdventure')).toEqual([
    { shortCode: ' piC 42 ', skipRetryLink: true },
  ])
  expect(path()).toBe('/adventure/short-new/story-new/play')
  const list = client.readQuery({ query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED })
  expect(list?.recentlyPlayed?.map(({ id }) => id)).toEqual(['new', 'old'])
})

test('a code that no game has is told, and stays for the next try', async () => {
  const { path } = await openSheet(answer({ success: false, message: 'No game has this code' }))
  await join('PICNIC43')
  expect(useToastStore.getState().current).toMatchObject({
    title: 'Error joining multiplayer game: No game has this code',
    customData: { type: 'warning' },
  })
  expect(globalModalsState.getState().multiplayerModalOpen).toBe(false)
  expect(path()).toBe('/home')

  act(() => globalModalsState.setState({ multiplayerModalOpen: true }))
  fireEvent.changeText(screen.getByLabelText('Game code'), 'PICNIC4')
  expect(screen.queryByText('Join game')).toBeNull()
})

test('a new game starts from the scenario for several players', async () => {
  const { path, sentEvents } = await openSheet()
  await act(async () => fireEvent.press(screen.getByText('create game')))
  expect(path()).toBe('/scenario/efd-iKql/new-multiplayer-adventure/play')
  expect(sentEvents()).toEqual(['multiplayer_game_created'])
  expect(AsyncStorage.setItem).toHaveBeenCalledWith('title', 'New Multiplayer Adventure')
})
