/*
 * Checks joining a game by code and starting a new one through the rendered modal, with the
 * server's answers prepared by the test. openSheet renders the modal and opens it through the
 * shared modal state; in the tests of joining, the join helper then types the code and presses the
 * button. The results are read from outside the component: the path, the sent mutation, the cached
 * list, the toast and the events.
 */
import AsyncStorage from '@react-native-async-storage/async-storage'
import { act, fireEvent, screen } from '@testing-library/react-native'

import { router } from 'expo-router'

import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from '../discovery/actions/recentlyPlayed'
import { adventure } from '../discovery/card/fakeStories'
import { globalModalsState } from '../foundation/modals/modalState'
import { press, renderScreen } from '../foundation/testing/renderScreen'
import { MultiplayerStartModal } from './MultiplayerStartModal'

async function openSheet(joined: object = {}) {
  const app = await renderScreen(<MultiplayerStartModal />, {
    answers: { MultiplayerStartModalJoinAdventure: () => ({ joinMultiplayerAdventure: joined }) },
  })
  // The modal takes its open flag from this store, so it is opened only after rendering; act lets
  // the sheet appear before a test looks for the code field.
  act(() => globalModalsState.setState({ multiplayerModalOpen: true }))
  return app
}

/**
 * The button is there only for a code of full length, so the codes passed here have eight
 * characters; ' piC 42 ' gets there by its three spaces.
 */
const join = async (code: string) => {
  fireEvent.changeText(screen.getByLabelText('Game code'), code)
  await press('Join game')
}

test('a game that somebody joins opens, and is the first of those played recently', async () => {
  const { client, path, sent } = await openSheet({
    adventure: adventure({ id: 'new', shortId: 'ab12', title: 'The Picnic' }),
  })
  const list = { query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED }
  // An older game is put in the cached list first, so that the test can see the order as well as
  // the new entry.
  client.writeQuery({ ...list, data: { recentlyPlayed: [adventure({ id: 'old' })] } })

  await join(' piC 42 ')
  expect(sent('MultiplayerStartModalJoinAdventure')).toEqual([{ shortCode: ' piC 42 ', skipRetryLink: true }])
  expect(path()).toBe('/adventure/ab12/the-picnic/play')
  expect(client.readQuery(list)?.recentlyPlayed?.map(({ id }) => id)).toEqual(['new', 'old'])
})

test('whoever has gone on meanwhile stays where they are', async () => {
  const { path, answers, answer } = await openSheet()
  // Without a prepared answer the mutation stays open, which leaves time to move to another page
  // before the answer is given by hand.
  delete answers.MultiplayerStartModalJoinAdventure
  await join('PICNIC42')
  act(() => router.push('/discover'))
  await answer('MultiplayerStartModalJoinAdventure', { joinMultiplayerAdventure: { adventure: adventure() } })
  expect(path()).toBe('/discover')
})

test('a code that no game has is told, and stays for the next try', async () => {
  const { path, toast } = await openSheet({ success: false, message: 'No game has this code' })
  await join('PICNIC43')
  expect(toast()).toMatchObject({
    title: 'Error joining multiplayer game: No game has this code',
    customData: { type: 'warning' },
  })
  // The sheet closed when the button was pressed, not because of the failure, so the next try has
  // to open it again.
  expect(globalModalsState.getState().multiplayerModalOpen).toBe(false)
  expect(path()).toBe('/')

  act(() => globalModalsState.setState({ multiplayerModalOpen: true }))
  // One character fewer than before, seven in place of eight, takes the button away.
  fireEvent.changeText(screen.getByLabelText('Game code'), 'PICNIC4')
  expect(screen.queryByText('Join game')).toBeNull()
})

test('a new game starts from the scenario for several players', async () => {
  const { path, events } = await openSheet()
  await press('create game')
  expect(path()).toBe('/scenario/efd-iKql/new-multiplayer-adventure/play')
  expect(events()).toEqual(['multiplayer_game_created'])
  expect(AsyncStorage.setItem).toHaveBeenCalledWith('title', 'New Multiplayer Adventure')
})
