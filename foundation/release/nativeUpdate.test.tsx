import AsyncStorage from '@react-native-async-storage/async-storage'
import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import appConfig from '../../app.config'
import * as installedApp from '../platform/installedApp'
import { setItem } from '../store/deviceStore'
import { createFakeUpdates } from './fakeUpdates'
import { takeLaunchMessage } from './launchMessage'
import { getNativeUpdate } from './nativeUpdate'
import { ReleaseContextProvider } from './ReleaseContext'

let mockUpdates: ReturnType<typeof createFakeUpdates>
jest.mock(
  'expo-updates',
  () => new Proxy({}, { get: (_, name) => name === '__esModule' || Reflect.get(mockUpdates.library, name) }),
)
/** What the library's side of this start knows. */
let mockPressed: object | null = null
jest.mock('expo-notifications', () => ({
  getLastNotificationResponse: () => mockPressed,
  clearLastNotificationResponse: () => (mockPressed = null),
}))
jest.mock('../platform/installedApp', () => ({
  applicationVersion: '1.0.0',
  buildVersion: '1',
  readDeviceId: async () => 'device-1',
}))

/** A cold start, and the restarts that follow from it. Tells whose code runs once the app is open. */
async function start() {
  const { phone } = mockUpdates
  phone.start()
  for (let restarts = phone.restarts - 1; restarts < phone.restarts;) {
    restarts = phone.restarts
    render(
      <ReleaseContextProvider>
        <Text>The app</Text>
      </ReleaseContextProvider>,
    )
    await act(() => jest.advanceTimersByTimeAsync(3000))
    if (restarts === phone.restarts) expect(screen.queryByText('The app')).toBeTruthy()
    screen.unmount()
  }
  return phone.running?.id ?? 'build, past the store'
}

const choose = (channel: string) => setItem('updateChannel', channel)

beforeEach(async () => {
  jest.useFakeTimers()
  jest.replaceProperty(globalThis as unknown as { __DEV__: boolean }, '__DEV__', false)
  jest.replaceProperty(installedApp, 'applicationVersion', '1.0.0')
  mockUpdates = createFakeUpdates(appConfig.updates!.requestHeaders as Record<string, string>)
  await AsyncStorage.clear()
})
afterEach(() => jest.useRealTimers())

test('an update comes in with one restart, and stays', async () => {
  const { phone, params } = mockUpdates
  expect([await start(), await start()]).toEqual(['build', 'build'])

  phone.offers.production = { id: 'first', number: 1 }
  expect([await start(), await start(), await start()]).toEqual(['first', 'first', 'first'])
  expect(params).toEqual({ 'update-version': 'first', 'device-id': 'device-1' })

  phone.offers.production = { id: 'second', number: 2 }
  expect([await start(), await start()]).toEqual(['second', 'second'])
  expect(phone.restarts).toBe(2)
})

test('a message that starts the app outlives the restart into an update, and counts once', async () => {
  const { phone, library } = mockUpdates
  const restart = library.reloadAsync
  library.reloadAsync = async () => {
    mockPressed = null
    await restart()
  }
  phone.offers.production = { id: 'first', number: 1 }
  const message = { notification: { request: { identifier: 'message' } } }
  mockPressed = message

  expect(await start()).toBe('first')
  expect([takeLaunchMessage(), takeLaunchMessage()]).toEqual([message, null])
  await start()
  expect(takeLaunchMessage()).toBeNull()
})

test('whoever ends the app while it looks for an update finds it open again, and soon up to date', async () => {
  const { phone, library } = mockUpdates
  phone.offers = { production: { id: 'first', number: 1 } }
  await start()
  await choose('beta')
  // All that is left of a check that never came to its end.
  library.setUpdateRequestHeadersOverride({ 'expo-channel-name': 'beta' })

  await start()
  expect([await start(), await start()]).toEqual(['first', 'first'])
})

test('a channel that is chosen during another check gets its own update', async () => {
  const { phone, library } = mockUpdates
  phone.offers = { beta: { id: 'trial', number: 1 } }
  phone.start()
  const ask = (environment: string) =>
    getNativeUpdate(
      { baseUrl: '', platform: '', runtimeVersion: '', updateVersion: '0', environment, deviceId: null },
      () => {},
    )
  const [, { updateAvailable }] = await Promise.all([ask('production'), ask('beta')])
  expect(updateAvailable).toBe(true)
  await library.reloadAsync()
  expect(phone.running?.id).toBe('trial')
})

describe.each([false, true])('with a service that keeps back what runs already: %s', (isServiceFrugal) => {
  beforeEach(() => {
    mockUpdates.phone.isServiceFrugal = isServiceFrugal
  })

  test.each([
    ['the same update', { id: 'first', number: 1 }, 'first'],
    ['none', undefined, 'first'],
    ['a newer one', { id: 'trial', number: 2 }, 'trial'],
    ['an older one', { id: 'trial', number: 0.5 }, 'trial'],
  ])('a channel that has %s opens with it, and so does production again', async (_, beta, expected) => {
    const { phone } = mockUpdates
    phone.offers = { production: { id: 'first', number: 1 }, beta }
    await start()

    await choose('beta')
    expect([await start(), await start(), await start()]).toEqual([expected, expected, expected])
    await choose('production')
    expect([await start(), await start()]).toEqual(['first', 'first'])
  })

  test('who leaves a channel for production, which has no update, gets the build back', async () => {
    mockUpdates.phone.offers = { beta: { id: 'trial', number: 2 } }
    await choose('beta')
    expect(await start()).toBe('trial')
    await choose('production')
    await start()
    expect([await start(), await start()]).toEqual(['build', 'build'])
  })

  test('a new version from the shop opens in every channel, and takes its update at the next start', async () => {
    const { phone } = mockUpdates
    phone.offers = { beta: { id: 'trial', number: 2 } }
    await choose('beta')
    await start()

    phone.build = { id: 'new build', number: 3, appVersion: '1.1.0' }
    jest.replaceProperty(installedApp, 'applicationVersion', '1.1.0')
    phone.offers = { beta: { id: 'next trial', number: 4 } }
    await start()
    expect([await start(), await start()]).toEqual(['next trial', 'next trial'])

    phone.build = { id: 'newest build', number: 5, appVersion: '1.2.0' }
    jest.replaceProperty(installedApp, 'applicationVersion', '1.2.0')
    phone.offers = {}
    await start()
    expect([await start(), await start()]).toEqual(['newest build', 'newest build'])
  })
})
