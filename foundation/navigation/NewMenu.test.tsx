import { act, fireEvent, screen } from '@testing-library/react-native'
import { Slot } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'
import { useContext, useState } from 'react'

import { config, OverlayCloser, TamaguiProvider } from '../../kit'
import { LOGIN_REQUIRED } from '../access/useAccess'
import { flagAnswer, newUser } from '../graphql/fakeNetwork'
import { scriptedClient } from '../graphql/scriptedClient'
import { globalModalsState } from '../modals/modalState'
import type { ModalState } from '../modals/modalState'
import { UserContext } from '../user/useUser'
import type { User } from '../user/useUser'
import { NewMenu } from './NewMenu'

let mockIsAnonymous: boolean
jest.mock('../identity/AuthContext', () => ({
  useAuthContext: () => ({ firebaseUser: { isAnonymous: mockIsAnonymous } }),
}))

const lighthouse: User['continueAdventure'] = {
  __typename: 'Adventure',
  id: '1',
  shortId: 'kX3v',
  title: 'The Lighthouse',
  image: null,
}

interface Player {
  isAnonymous?: boolean
  continueAdventure?: User['continueAdventure']
  flags?: Record<string, string>
}

/** Opens the menu at "/"; like any menu it is gone once it has been closed. */
async function openMenu({ isAnonymous = false, continueAdventure = null, flags = {} }: Player) {
  mockIsAnonymous = isAnonymous
  const user = { ...newUser({ sub: 'mira' }), continueAdventure }
  const { wrapper, sentAs } = scriptedClient({ GetFlagVariations: () => flagAnswer(flags) })

  function Home() {
    const [isOpen, setIsOpen] = useState(true)
    return (
      isOpen && (
        <OverlayCloser value={() => setIsOpen(false)}>
          <NewMenu />
        </OverlayCloser>
      )
    )
  }
  const Layout = () => (
    <TamaguiProvider config={config} defaultTheme="dark">
      <UserContext value={{ ...useContext(UserContext), user }}>
        <Slot />
      </UserContext>
    </TamaguiProvider>
  )
  const pages = ['scenario/template', '[contentType]/[shortId]/[title]/play/index']
  const routes = {
    _layout: Layout,
    index: Home,
    ...Object.fromEntries(pages.map((page) => [page, () => null])),
  }
  const { getPathname } = renderRouter(routes, { initialUrl: '/', wrapper })
  await act(() => jest.advanceTimersByTimeAsync(0))

  const sentEvents = () =>
    sentAs('EventHookSendEventNative').map(({ input }) => (input as { eventName: string }).eventName)
  return { getPathname, sentEvents }
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'debug').mockReturnValue()
  globalModalsState.setState(globalModalsState.getInitialState())
})
afterEach(() => jest.useRealTimers())

const guest = { isAnonymous: true }
const writer = { continueAdventure: lighthouse }

interface Outcome {
  events: string[]
  path: string
  modals?: Partial<ModalState>
}

test.each<[string, { player: Player; press: string }, Outcome]>([
  [
    'the quick-start scenario',
    { player: guest, press: 'New Adventure' },
    { events: ['play_menu_adventure_pressed'], path: '/scenario/72T4U5xNzMj_/new-adventure/play' },
  ],
  [
    'the old quick-start scenario',
    { player: { flags: { quick_start: 'old' } }, press: 'New Adventure' },
    { events: ['play_menu_adventure_pressed'], path: '/scenario/1r0T3TXT/new-adventure/play' },
  ],
  [
    'the last adventure',
    { player: writer, press: 'Continue Adventure' },
    { events: ['play_menu_continue_pressed'], path: '/adventure/kX3v/the-lighthouse/play' },
  ],
  [
    'the multiplayer sheet',
    { player: writer, press: 'Multiplayer' },
    { events: ['play_menu_multiplayer_pressed'], path: '/', modals: { multiplayerModalOpen: true } },
  ],
  [
    'the way to an account, for a guest who wants company',
    { player: guest, press: 'Multiplayer' },
    {
      events: ['play_menu_multiplayer_pressed'],
      path: '/',
      modals: { multiplayerModalOpen: false, loginRequiredOpen: { message: LOGIN_REQUIRED } },
    },
  ],
  [
    'the scenario templates',
    { player: {}, press: 'New Scenario' },
    {
      events: ['play_menu_create_scenario_pressed', 'play_menu_continue_pressed'],
      path: '/scenario/template',
      modals: { loginRequiredOpen: null },
    },
  ],
  [
    'the way to an account, for a guest who wants to write',
    { player: guest, press: 'New Scenario' },
    {
      events: ['play_menu_create_scenario_pressed'],
      path: '/',
      modals: {
        loginRequiredOpen: {
          message: 'Sign in or create an account to start creating your own scenario',
        },
      },
    },
  ],
])('opens %s and closes', async (_, { player, press }, { events, path, modals = {} }) => {
  const { getPathname, sentEvents } = await openMenu(player)
  fireEvent.press(screen.getByLabelText(press))
  expect(screen.queryByLabelText(press)).toBeNull()

  await act(() => jest.advanceTimersByTimeAsync(400))
  expect(sentEvents()).toEqual(events)
  expect(getPathname()).toBe(path)
  expect(globalModalsState.getState()).toMatchObject(modals)
})
