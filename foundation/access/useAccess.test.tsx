/*
 * Runs the two gates of `useAccess` against identities from none to verified, and checks the
 * answer together with the modal left open and its message. The identity comes from a mocked
 * context, the modals from the real store.
 */
import { renderHook } from '@testing-library/react-native'

import { globalModalsState } from '../modals/modalState'
import { useAccess } from './useAccess'

type Identity = { isAnonymous: boolean; emailVerified: boolean } | null

/**
 * Jest hoists `jest.mock` above the imports and lets its factory use outer variables whose names
 * begin with `mock`. The value is read when the hook runs, so each case can set it first.
 */
let mockIdentity: Identity
jest.mock('../identity/AuthContext', () => ({ useAuthContext: () => ({ firebaseUser: mockIdentity }) }))

const nobody = null
const anonymous = { isAnonymous: true, emailVerified: false }
const unverified = { isAnonymous: false, emailVerified: false }
const verified = { isAnonymous: false, emailVerified: true }

const login = /requires you to be logged in. Please login or create an account/
const verify = /logged in with a verified account/

// The fourth column names the modal that must open; null there means that the gate lets the player
// through.
test.each<[string, 'requireLogin' | 'requireVerify', Identity, string | null, RegExp | null]>([
  ['nobody', 'requireLogin', nobody, 'loginRequiredOpen', login],
  ['an anonymous player', 'requireLogin', anonymous, 'loginRequiredOpen', login],
  ['a registered player', 'requireLogin', unverified, null, null],
  ['nobody', 'requireVerify', nobody, 'loginRequiredOpen', verify],
  ['an anonymous player', 'requireVerify', anonymous, 'loginRequiredOpen', verify],
  ['a registered player', 'requireVerify', unverified, 'verifyEmailOpen', verify],
  ['a verified player', 'requireVerify', verified, null, null],
])('%s at the gate %s', (_, gate, identity, modal, message) => {
  // The store outlives a case, so a modal left open by the row before would count here too.
  globalModalsState.setState(globalModalsState.getInitialState())
  mockIdentity = identity
  const { result } = renderHook(useAccess)
  expect(result.current[gate]()).toBe(modal === null)

  const { loginRequiredOpen, verifyEmailOpen } = globalModalsState.getState()
  // Keeps whatever is open, so that a second modal opened by mistake fails the comparison as well.
  const opened = Object.entries({ loginRequiredOpen, verifyEmailOpen }).filter(([, state]) => state !== null)
  expect(opened).toEqual(modal ? [[modal, { message: expect.stringMatching(message!) }]] : [])
})
