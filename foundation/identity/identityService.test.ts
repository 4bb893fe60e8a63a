import AsyncStorage from '@react-native-async-storage/async-storage'
import { waitFor } from '@testing-library/react-native'

import { installFakeNetwork } from '../graphql/fakeNetwork'
import { firebaseLoginRegister } from './firebaseLoginRegister'
import type { Credentials } from './firebaseLoginRegister'
import {
  getCurrentUser,
  getFirebaseToken,
  signInAnonymously,
  signOut,
  unlinkProviderAccount,
  updatePassword,
} from './identityService'
import { signInCancelled } from './signInCancelled'

const mockGoogleIdToken = jest.fn()
jest.mock('./googleSignIn', () => ({ googleIdToken: () => mockGoogleIdToken() }))
const mockAppleIdentity = jest.fn()
jest.mock('./appleSignIn', () => ({ appleIdentity: () => mockAppleIdentity() }))

const mira = { email: 'mira@quillmere.test', password: 'secret' }
let network: ReturnType<typeof installFakeNetwork>

beforeEach(async () => {
  // Firebase lets its time limit of 30 s run on when a request gets lost.
  jest.useFakeTimers({ advanceTimers: true })
  network = installFakeNetwork()
  await signOut()
  await AsyncStorage.clear()
  await signInAnonymously()
  mockGoogleIdToken.mockResolvedValue(JSON.stringify({ sub: 'g-1', email: 'mira@gmail.test' }))
  let proofs = 0
  mockAppleIdentity.mockImplementation(async () => ({
    identityToken: JSON.stringify({ sub: 'a-1', email: 'mira@icloud.test', number: ++proofs }),
    nonce: 'n-1',
  }))
  jest.spyOn(console, 'warn').mockReturnValue()
})

const ask = (credentials: Partial<Credentials>) =>
  firebaseLoginRegister({ method: 'email', option: 'login', ...credentials, user: getCurrentUser() })

test('registering keeps the identity and mails one verification link', async () => {
  expect(await ask({ option: 'register', ...mira })).toBeNull()
  expect(getCurrentUser()).toMatchObject({ uid: 'uid-1', isAnonymous: false, email: mira.email })
  expect(network.identity.countOf('accounts:sendOobCode')).toBe(1)
  await waitFor(async () => expect(await AsyncStorage.getItem('QMR_AUTH')).toBe('firebase'))
})

test('registering has succeeded even if the sign-in after it fails', async () => {
  network.identity.refuse('accounts:signInWithPassword', 'TOO_MANY_ATTEMPTS_TRY_LATER')
  expect(await ask({ option: 'register', ...mira })).toBeNull()
  expect(getCurrentUser()).toMatchObject({ uid: 'uid-1', isAnonymous: false })
})

describe('an account whose answer got lost', () => {
  test.each(['done', 'undone'] as const)('is found again or made, its work %s', async (work) => {
    network.identity.lose('accounts:signUp', work)
    expect(await ask({ option: 'register', ...mira })).toBeNull()
    expect(getCurrentUser()).toMatchObject({ uid: 'uid-1', isAnonymous: false, email: mira.email })
    expect(network.identity.countOf('accounts:sendOobCode')).toBe(1)
  })

  test('is found by the next try, which may correct what was typed', async () => {
    network.identity.lose('accounts:signUp', 'done')
    network.identity.lose('accounts:signInWithPassword', 'done')
    expect(await ask({ option: 'register', ...mira })).toMatch(/^Request failed/)
    expect(await ask({ option: 'register', email: 'mira@oakes.test', password: 'endings' })).toBeNull()
    expect(getCurrentUser()).toMatchObject({ uid: 'uid-1', isAnonymous: false })
    expect(network.identity.accounts).toMatchObject([{ email: mira.email, password: 'endings' }])
    expect(network.identity.calls).toContainEqual({
      operation: 'accounts:sendOobCode',
      input: expect.objectContaining({ newEmail: 'mira@oakes.test' }),
    })
  })

  test("leaves a guest who they are if it is somebody else's", async () => {
    network.identity.add({ localId: 'mira', ...mira })
    network.identity.lose('accounts:signUp', 'undone')
    expect(await ask({ option: 'register', ...mira })).toMatch(/that email is already taken/)
    expect(getCurrentUser()?.uid).toBe('uid-1')
  })
})

test('a guest whose address is refused keeps who they are, however often they try', async () => {
  network.identity.add({ localId: 'mira', ...mira })
  network.identity.refuse('accounts:signInWithPassword', 'USER_DISABLED')
  for (const email of [mira.email, mira.email, 'mira@oakes.test'])
    await ask({ option: 'register', ...mira, email })
  expect(getCurrentUser()).toMatchObject({ uid: 'uid-1', email: 'mira@oakes.test' })
})

test.each<[string, Partial<Credentials>, string]>([
  ['no password', { email: mira.email }, 'You must provide an email and password.'],
  [
    'an unknown address',
    { ...mira, email: 'who@quillmere.test' },
    'Email not found. Please try again or register a new account.',
  ],
  ['a wrong password', { ...mira, password: 'guess' }, 'Incorrect password. Please try again.'],
  [
    'an address that is taken',
    { ...mira, option: 'register' },
    'It looks like that email is already taken. Please press sign in and try again.',
  ],
])('%s', async (_, credentials, text) => {
  network.identity.add({ localId: 'mira', ...mira })
  expect(await ask(credentials)).toBe(text)
  expect(getCurrentUser()?.isAnonymous).toBe(true)
  expect(await AsyncStorage.getItem('QMR_AUTH')).toBeNull()
})

test.each(['done', 'undone'] as const)(
  'a new password is the right one although the first answer got lost, its work %s',
  async (work) => {
    await ask({ option: 'register', ...mira })
    network.identity.lose('accounts:update', work)
    await updatePassword(getCurrentUser()!, 'endings')
    expect(network.identity.accounts).toMatchObject([{ email: mira.email, password: 'endings' }])
    expect(network.identity.countOf('accounts:update')).toBe(work === 'done' ? 1 : 2)
  },
)

test('closing the Google dialog', async () => {
  mockGoogleIdToken.mockRejectedValue(signInCancelled())
  expect(await ask({ method: 'google' })).toBe('Sign in cancelled. Please try again.')
})

test('Google can be linked once and detached again, although answers get lost', async () => {
  network.identity.lose('accounts:signInWithIdp', 'done')
  expect(await ask({ method: 'google', option: 'link' })).toBeNull()
  expect(getCurrentUser()?.providerData).toMatchObject([{ providerId: 'google.com' }])
  expect(await ask({ method: 'google', option: 'link' })).toBe('That account already exists!')
  network.identity.lose('accounts:update', 'done')
  await unlinkProviderAccount(getCurrentUser(), 'google.com')
  expect(getCurrentUser()?.providerData).toEqual([])
})

test.each([
  ['Google', 'google'],
  ['Apple, whose proofs count once,', 'apple'],
] as const)(
  'whoever is new here with %s stays who they were, and a known account takes over',
  async (_, method) => {
    expect(await ask({ method })).toBeNull()
    expect(getCurrentUser()).toMatchObject({ uid: 'uid-1', isAnonymous: false })

    await signOut()
    await signInAnonymously()
    expect(getCurrentUser()?.uid).toBe('uid-2')
    expect(await ask({ method })).toBeNull()
    expect(getCurrentUser()?.uid).toBe('uid-1')
  },
)

test('nobody has no token, and nothing to detach', async () => {
  const { firebaseToken, firebaseTokenExpiration } = await getFirebaseToken(null)
  expect([firebaseToken, firebaseTokenExpiration.getTime()]).toEqual(['', NaN])
  await unlinkProviderAccount(null, 'google.com')
})

test('two who ask for a new identity at once get the same', async () => {
  await signOut()
  const before = network.identity.countOf('accounts:signUp')
  await Promise.all([signInAnonymously(), signInAnonymously()])
  expect(network.identity.countOf('accounts:signUp')).toBe(before + 1)
})
