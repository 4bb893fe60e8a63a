import { AppState } from 'react-native'
import type { AppStateStatus } from 'react-native'

import { sleep } from '../sleep'

type Listener = (state: AppStateStatus) => void

const { addEventListener } = jest.mocked(AppState)
const listeners = new Set<Listener>(addEventListener.mock.calls.map(([, listener]) => listener as Listener))
addEventListener.mockImplementation((_, listener) => {
  listeners.add(listener as Listener)
  return { remove: () => void listeners.delete(listener as Listener) } as ReturnType<typeof addEventListener>
})

const ABSENCE = 1_200_000
let isAway = false

/** The person turns to another app, or comes back. The phone has slept meanwhile: for so many milliseconds. */
export function appTurns(state: AppStateStatus, absence = ABSENCE) {
  if (isAway && state === 'active') sleep(absence)
  isAway = state === 'background'
  AppState.currentState = state
  for (const listener of [...listeners]) listener(state)
}
