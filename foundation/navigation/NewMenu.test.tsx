import { fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'

import { OverlayCloser } from '../../kit'
import { LOGIN_REQUIRED } from '../access/useAccess'
import { flagAnswer } from '../graphql/fakeNetwork'
import { globalModalsState } from '../modals/modalState'
import type { ModalState } from '../modals/modalState'
import { renderScreen, wait } from '../testing/renderScreen'
import type { User } from '../user/useUser'
import { NewMenu } from './NewMenu'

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
function openMenu({ flags = {}, ...person }: Player) {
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
  return renderScreen(<Home />, { person, answers: { GetFlagVariations: () => flagAnswer(flags) } })
}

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
])('opens %s and closes', async (_, { player, press }, { modals = {}, ...expected }) => {
  const { path, events } = await openMenu(player)
  fireEvent.press(screen.getByLabelText(press))
  expect(screen.queryByLabelText(press)).toBeNull()

  await wait(400)
  expect(events()).toEqual(expected.events)
  expect(path()).toBe(expected.path)
  expect(globalModalsState.getState()).toMatchObject(modals)
})
