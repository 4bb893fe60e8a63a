import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import AsyncStorage from '@react-native-async-storage/async-storage'
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { useEffect, useState } from 'react'
import { Text } from 'react-native'

import { config } from '../config/config'
import { flagAnswer, graphqlError } from '../graphql/fakeNetwork'
import { useAuthContext } from '../identity/AuthContext'
import type { AuthContext } from '../identity/AuthContext'
import { sessionTransferSignIn, signOut } from '../identity/identityService'
import { useReleaseContext } from '../release/ReleaseContext'
import { keepUnsent } from '../saving/outbox'
import { fileNames } from '../store/unsentFiles'
import { useEvents } from '../telemetry/useEvents'
import { newDevice } from './newDevice'
import { useUser } from './useUser'

const mockAnimateProgress = jest.fn()
jest.mock('../../app/src/provider/loading/LoadingContext', () => {
  const loading = {
    isTabletWebview: false,
    animateProgress: (progress: number) => mockAnimateProgress(progress),
    setLoadingMessage: () => {},
  }
  return { useLoadingContext: () => loading }
})
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
// Its shimmer never ends, and would cost a frame's work for each 16 ms that a test lets pass.
jest.mock('../connecting/FakeSkeleton', () => ({
  FakeButton: () => null,
  FakeCircle: () => null,
  FakeLabel: () => null,
}))
jest.mock('expo-updates', () => ({ isEnabled: false }))

/** What the app's screens can do with the identity. */
let auth: AuthContext
let user: ReturnType<typeof useUser>
let events: ReturnType<typeof useEvents>
let release: ReturnType<typeof useReleaseContext>
const states: string[] = []

function App() {
  const context = useAuthContext()
  const currentUser = useUser()
  const currentEvents = useEvents()
  const currentRelease = useReleaseContext()
  useEffect(() => {
    auth = context
    user = currentUser
    events = currentEvents
    release = currentRelease
    if (states.at(-1) !== context.authState) states.push(context.authState)
  })
  return (
    <Text>
      {currentUser.user?.email ?? 'Nobody in particular'} may use{' '}
      {currentUser.user?.accessibleFeatures?.join() || 'nothing'}
    </Text>
  )
}

async function press(label: string) {
  const button = await screen.findByText(label, {}, { timeout: 60_000 })
  await act(async () => fireEvent.press(button))
}

const shown = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 60_000 })

type Device = Awaited<ReturnType<typeof newDevice>>

async function tellFeatures(device: Device, accessibleFeatures: string[]) {
  await waitFor(() => expect(device.subscribersOf('UserContextAccessibleFeatures')).toHaveLength(1))
  await act(async () => device.push('UserContextAccessibleFeatures', { accessibleFeatures }))
}

const MIRA = { method: 'email', option: 'login', email: 'mira@quillmere.test', password: 'secret' } as const
const mira = () => ({ localId: 'mira', email: MIRA.email, password: MIRA.password })

beforeEach(() => {
  jest.useFakeTimers()
  mockAnimateProgress.mockClear()
  states.length = 0
  jest.spyOn(console, 'warn').mockReturnValue()
  jest.spyOn(console, 'debug').mockReturnValue()
  jest.replaceProperty(config, 'NODE_ENV', 'production')
})

test('a first start signs in anonymously and fills the loading bar', async () => {
  const device = await newDevice()
  device.start(<App />)
  await shown('Nobody in particular may use nothing')
  expect(device.identity.countOf('accounts:signUp')).toBe(1)
  expect(mockAnimateProgress.mock.calls.flat()).toEqual([0.4, 0.6, 0.8, 1])
  expect(device.requestsOf('UserContextGetUser')).toHaveLength(1)
  expect(device.errorEvents).toEqual([])
})

test('a restart goes on with the stored identity', async () => {
  const device = await newDevice()
  device.identity.add(mira())
  device.start(<App />)
  await shown(/^Nobody/)
  await act(() => auth.loginRegister(MIRA))
  await shown(/^mira/)
  screen.unmount()

  device.start(<App />)
  await shown(/^mira/)
  expect(device.identity.countOf('accounts:signUp')).toBe(1)
})

test('features are live after the start, and again after signing in', async () => {
  const device = await newDevice()
  device.identity.add(mira())
  device.start(<App />)
  await shown(/^Nobody/)
  await tellFeatures(device, ['dev'])
  await shown('Nobody in particular may use dev')
  await act(() => auth.loginRegister(MIRA))
  await shown('mira@quillmere.test may use nothing')
  await tellFeatures(device, ['dev', 'beta'])
  await shown('mira@quillmere.test may use dev,beta')
  await tellFeatures(device, [])
  await shown('mira@quillmere.test may use nothing')
  expect(device.errorEvents).toEqual([])
})

test('features are live again after a lost connection', async () => {
  const device = await newDevice()
  device.start(<App />)
  await shown(/^Nobody/)
  await tellFeatures(device, ['dev'])
  device.network.isDown = true
  device.sockets.forEach((socket) => socket.close(1006))
  await act(() => jest.advanceTimersByTimeAsync(10 * 60_000))
  device.network.isDown = false
  await act(() => jest.advanceTimersByTimeAsync(30_000))
  await tellFeatures(device, ['beta'])
  await shown('Nobody in particular may use beta')
})

const TIP_OF_THE_DAY = gql`
  query TipOfTheDay {
    tip
  }
`

function Tip() {
  const { data } = useQuery<{ tip: string }>(TIP_OF_THE_DAY)
  return <Text>{data?.tip ?? 'No tip yet'}</Text>
}

function AppWithTip() {
  const [isAsking, setIsAsking] = useState(false)
  return (
    <>
      <App />
      {isAsking ? <Tip /> : <Text onPress={() => setIsAsking(true)}>Ask for a tip</Text>}
    </>
  )
}

test('what a lost connection kept from a screen arrives once it is back', async () => {
  const device = await newDevice({ TipOfTheDay: () => ({ tip: 'Bring a goat' }) })
  device.start(<AppWithTip />)
  await shown('Ask for a tip')
  await tellFeatures(device, ['dev'])
  jest.spyOn(console, 'error').mockReturnValue()
  // The socket still looks open: only its silence gives the tunnel away.
  device.network.isDown = true
  await press('Ask for a tip')
  await act(() => jest.advanceTimersByTimeAsync(60_000))
  await shown('No tip yet')
  device.network.isDown = false
  await shown('Bring a goat')
  expect(device.requestsOf('UserContextGetUser')).toHaveLength(1)
})

test('what was lost while the socket lived on arrives, or is given up', async () => {
  const lose = () => {
    throw new TypeError('Network request failed')
  }
  const device = await newDevice({ TipOfTheDay: lose })
  device.start(<AppWithTip />)
  await shown('Ask for a tip')
  await tellFeatures(device, ['dev'])
  await press('Ask for a tip')
  await act(() => jest.advanceTimersByTimeAsync(10 * 60_000))
  const given = device.requestsOf('TipOfTheDay').length
  await act(() => jest.advanceTimersByTimeAsync(10 * 60_000))
  expect(device.requestsOf('TipOfTheDay')).toHaveLength(given)
  screen.unmount()

  device.start(<AppWithTip />)
  await press('Ask for a tip')
  await act(() => jest.advanceTimersByTimeAsync(10_000))
  device.answers.TipOfTheDay = () => ({ tip: 'Bring a goat' })
  await shown('Bring a goat')
})

test('signing in builds the app anew, with nothing left of whoever was there before', async () => {
  const device = await newDevice()
  device.identity.add(mira())
  const mounted = jest.fn()
  function Screen() {
    useEffect(() => mounted(), [])
    return <App />
  }
  device.start(<Screen />)
  await shown(/^Nobody/)
  await act(async () => expect(await auth.loginRegister(MIRA)).toBeNull())
  await shown(/^mira/)
  expect(mounted).toHaveBeenCalledTimes(2)
  expect(device.requestsOf('UserContextGetUser')).toHaveLength(2)
  expect(await AsyncStorage.getItem('QMR_AUTH')).toBe('firebase')
})

test('a wrong password leaves the app where it was', async () => {
  const device = await newDevice()
  device.identity.add(mira())
  device.start(<App />)
  await shown(/^Nobody/)
  await act(async () =>
    expect(await auth.loginRegister({ ...MIRA, password: 'guess' })).toBe(
      'Incorrect password. Please try again.',
    ),
  )
  expect(auth.authState).toBe('anonymousUser')
  expect(device.requestsOf('UserContextGetUser')).toHaveLength(1)
})

test('logging out clears the device and starts with a new anonymous account', async () => {
  const device = await newDevice()
  device.identity.add(mira())
  await AsyncStorage.setItem('dynamicColor', 'on')
  device.start(<App />)
  await shown(/^Nobody/)
  await act(() => auth.loginRegister(MIRA))
  await shown(/^mira/)

  keepUnsent({ key: 'scenario inn', changes: [{ field: 'title', value: 'The Inn' }], isRefused: false })
  expect(fileNames()).toEqual(['scenario-inn'])
  const { accessToken } = auth
  events.sendUserEvent({ eventName: 'logged_out' })
  await act(() => Promise.all([auth.requestLogout(), jest.advanceTimersByTimeAsync(0)]))
  await shown(/^Nobody/)
  expect(device.requestsOf('EventHookSendEventNative')[0].headers.authorization).toBe(accessToken)
  expect(auth.firebaseUser).toMatchObject({ isAnonymous: true, uid: 'uid-3' })
  expect(await AsyncStorage.getItem('dynamicColor')).toBeNull()
  expect(await AsyncStorage.getItem('QMR_AUTH')).toBeNull()
  expect(fileNames()).toEqual([])
})

describe('an ID token', () => {
  test.each([
    ['an hour', 3600, 56 * 60_000],
    ['ten minutes', 600, 360_000],
    ['three minutes', 180, 10_000],
  ])('that lasts %s is renewed in time', async (_, lifetime, delay) => {
    const device = await newDevice()
    device.identity.state.tokenLifetime = lifetime
    device.start(<App />)
    await shown(/^Nobody/)
    const { length } = device.requests
    await act(() => jest.advanceTimersByTimeAsync(delay - 1500))
    expect(device.identity.countOf('token')).toBe(0)
    device.identity.state.tokenLifetime = 3600
    await act(() => jest.advanceTimersByTimeAsync(1500))
    expect(device.identity.countOf('token')).toBe(1)
    expect(states).toEqual(['anonymousUser', 'refreshingAnonymous', 'anonymousUser'])
    expect(device.requests).toHaveLength(length)
  })

  test('that cannot be renewed is asked for again', async () => {
    const device = await newDevice()
    device.start(<App />)
    await shown(/^Nobody/)
    device.network.isDown = true
    await act(() => jest.advanceTimersByTimeAsync(57 * 60_000))
    device.network.isDown = false
    await act(() => jest.advanceTimersByTimeAsync(10_000))
    expect(device.identity.countOf('token')).toBe(1)
    await shown(/^Nobody/)
  })
})

test('an identity that has ended gives way to a new one when somebody registers', async () => {
  const device = await newDevice()
  device.start(<App />)
  await shown(/^Nobody/)
  device.identity.accounts[0].firstToken = Infinity
  await act(async () => expect(await auth.loginRegister({ ...MIRA, option: 'register' })).not.toBeNull())
  await shown(/^Nobody/)
  expect(auth.firebaseUser).toMatchObject({ isAnonymous: true, uid: 'uid-2' })
})

describe('while the start-up is stuck', () => {
  test.each(['accounts:signUp', 'accounts:lookup'])(
    'RETRY goes on once %s works again',
    async (operation) => {
      const device = await newDevice()
      device.identity.refuse(operation, 'TOO_MANY_ATTEMPTS_TRY_LATER')
      device.start(<App />)
      await shown('Unusual behavior detected, please wait a few minutes and try again.')
      device.identity.refuse(operation)
      await press('RETRY')
      await shown(/^Nobody/)
    },
  )

  test('RETRY tries a transfer token again', async () => {
    const device = await newDevice()
    await AsyncStorage.setItem('sessionTransferToken', 'mira')
    device.start(<App />)
    await shown(/^There was an error, go back and try again\. auth\/invalid-custom-token: /)
    expect(device.errorEvents).toMatchObject([{ message: 'qmr.firebase.user.sessionTransferTokenFailed' }])

    device.identity.add(mira())
    await press('RETRY')
    await shown(/^mira/)
    expect(device.identity.countOf('accounts:signUp')).toBe(0)
    expect(await AsyncStorage.getItem('sessionTransferToken')).toBeNull()
  })
})

describe('when the user cannot be loaded', () => {
  const busy = () => new Response('', { status: 429 })
  const signInPage = () => new Response('<html>', { headers: { 'content-type': 'text/html' } })
  const refuse = () => graphqlError('Not Authorized')

  test('RETRY asks a broken service again and signs nobody out', async () => {
    const device = await newDevice({ UserContextGetUser: () => new Response('Bad gateway', { status: 502 }) })
    device.start(<App />)
    await shown('Server Error: No connection to Quillmere')
    expect(device.requestsOf('UserContextGetUser')).toHaveLength(5)
    delete device.answers.UserContextGetUser
    await press('RETRY')
    await shown(/^Nobody/)
    expect(device.identity.accounts).toHaveLength(1)
  })

  test('a channel that lets nobody in leads back to production, and is not there at the next start', async () => {
    const device = await newDevice()
    device.start(<App />)
    await shown(/^Nobody/)
    device.answers.UserContextGetUser = () => new Response('Bad gateway', { status: 502 })
    await act(() => release.selectDeployment('beta'))
    await shown(/^Server Error/)
    expect(await AsyncStorage.getItem('updateChannel')).toBe('production')

    delete device.answers.UserContextGetUser
    await press('BACK TO PRODUCTION')
    await shown(/^Nobody/)
    expect(release.releaseChannel).toBe('production')
    expect(device.identity.accounts).toHaveLength(1)
  })

  test.each(['RETRY', 'START OVER WITH A NEW ACCOUNT'])(
    '%s leads on when the service knew no user',
    async (way) => {
      const device = await newDevice({ UserContextGetUser: () => ({ user: null }) })
      device.start(<App />)
      await shown('Failed to reach the server, please try again.')
      expect(device.errorEvents).toMatchObject([
        { message: 'qmr.user_loading_error', extensions: { identity: { uid: 'uid-1', isAnonymous: true } } },
      ])
      if (way !== 'RETRY') {
        await press('RETRY')
        await shown(way)
      }
      delete device.answers.UserContextGetUser
      await press(way)
      await shown(/^Nobody/)
    },
  )

  test('an anonymous account asks again before it is given up', async () => {
    const device = await newDevice({ UserContextGetUser: refuse })
    device.start(<App />)
    await shown('User Error: Not Authorized')
    expect(screen.queryByText('START OVER WITH A NEW ACCOUNT')).toBeNull()
    await press('RETRY')
    await shown('START OVER WITH A NEW ACCOUNT')
    delete device.answers.UserContextGetUser
    await press('START OVER WITH A NEW ACCOUNT')
    await shown(/^Nobody/)
    expect(device.identity.accounts).toHaveLength(2)
    expect(device.errorEvents).toContainEqual(
      expect.objectContaining({
        message: 'qmr.user_context.retry_callback',
        extensions: { userId: 'uid-1' },
      }),
    )
  })

  test('an anonymous account is not given up behind the sign-in page of a Wi-Fi', async () => {
    const device = await newDevice({ UserContextGetUser: signInPage })
    device.start(<App />)
    await press('RETRY')
    await act(() => jest.advanceTimersByTimeAsync(60_000))
    await shown(/^User Error: Unable to connect/)
    expect(screen.queryByText('START OVER WITH A NEW ACCOUNT')).toBeNull()
  })

  test.each([
    ['asks a busy service again', busy, 'Server Error: No connection to Quillmere', /^mira/],
    ['asks again behind the sign-in page of a Wi-Fi', signInPage, /^User Error: Unable to connect/, /^mira/],
    ['signs out whom the service refuses', refuse, 'User Error: Not Authorized', /^Nobody/],
  ])('RETRY of somebody with an account %s', async (_, answer, problem, outcome) => {
    const device = await newDevice()
    device.identity.add(mira())
    device.start(<App />)
    await shown(/^Nobody/)
    device.answers.UserContextGetUser = answer
    await act(() => auth.loginRegister(MIRA))
    await shown(problem)
    delete device.answers.UserContextGetUser
    await press('RETRY')
    await shown(outcome)
  })
})

test('a failed request for the user leaves the app standing', async () => {
  const device = await newDevice()
  device.start(<App />)
  await shown(/^Nobody/)
  device.answers.UserContextGetUser = () => graphqlError('Out of luck')
  await act(() => user.refetch().catch(() => {}))
  await shown(/^Nobody/)
  await tellFeatures(device, ['dev'])
  await shown('Nobody in particular may use dev')
})

test('an identity that is lost can be replaced', async () => {
  const device = await newDevice()
  device.start(<App />)
  await shown(/^Nobody/)
  await act(() => signOut())
  await shown('Unable to initiate authentication. Please clear the cache and reload the app.')
  expect(device.errorEvents).toMatchObject([{ message: 'qmr.firebase.auth_initialization_error' }])
  await press('RETRY')
  await shown(/^Nobody/)
})

test('somebody who signs in in another window is signed in here too', async () => {
  const device = await newDevice()
  device.identity.add(mira())
  device.start(<App />)
  await shown(/^Nobody/)
  await act(() => sessionTransferSignIn('mira'))
  await shown(/^mira/)
})

test('the downtime flag puts its notice in place of the app', async () => {
  const device = await newDevice({ GetFlagVariations: () => flagAnswer({ partial_downtime: 'true' }) })
  device.start(<App />)
  await shown('Greetings, storytellers!')
})
