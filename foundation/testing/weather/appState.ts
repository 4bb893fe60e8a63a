import { AppState } from 'react-native'
import type { AppStateStatus } from 'react-native'

type Listener = (state: AppStateStatus) => void

const { addEventListener } = jest.mocked(AppState)
const listeners = new Set<Listener>(addEventListener.mock.calls.map(([, listener]) => listener as Listener))
addEventListener.mockImplementation((_, listener) => {
  listeners.add(listener as Listener)
  return { remove: () => void listeners.delete(listener as Listener) } as ReturnType<typeof addEventListener>
})

/** The person turns to another app, or comes back. */
export const appTurns = (state: AppStateStatus) => [...listeners].forEach((listener) => listener(state))
