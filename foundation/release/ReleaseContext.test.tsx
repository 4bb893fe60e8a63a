import AsyncStorage from '@react-native-async-storage/async-storage'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { Text } from 'react-native'

import { config } from '../config/config'
import * as installedApp from '../platform/installedApp'
import { getItem, setItem } from '../store/deviceStore'
import { sendErrorEvent } from '../telemetry/sendErrorEvent'
import { getNativeUpdate, reloadOntoUpdate } from './nativeUpdate'
import type { OnProgress } from './nativeUpdate'
import { ReleaseContextProvider, useReleaseContext } from './ReleaseContext'

jest.mock('./nativeUpdate', () => ({ getNativeUpdate: jest.fn(), reloadOntoUpdate: jest.fn() }))
jest.mock('../platform/installedApp', () => ({
  applicationVersion: '1.4.0',
  buildVersion: '77',
  readDeviceId: async () => 'device-1',
}))
jest.mock('../telemetry/sendErrorEvent', () => ({ sendErrorEvent: jest.fn() }))
jest.mock('expo-router', () => ({ router: { canDismiss: () => false, replace: jest.fn() } }))

const checkUpdate = jest.mocked(getNativeUpdate)
const upToDate = { manifest: { version: 12, createdAt: '2025-03-01T09:00:00.000Z' }, updateAvailable: false }

let isAppBroken = false

function App() {
  const { releaseChannel, graphqlHost, selectDeployment, keepDeployment, checkForNativeUpdate } =
    useReleaseContext()
  if (isAppBroken) throw new Error('The dragon ate this page')
  return (
    <>
      <Text>
        {releaseChannel} at {graphqlHost}
      </Text>
      <Text onPress={() => selectDeployment('beta')}>To beta</Text>
      <Text onPress={keepDeployment}>Come in</Text>
      <Text onPress={() => checkForNativeUpdate(releaseChannel)}>Check again</Text>
    </>
  )
}

const settle = () => act(() => jest.advanceTimersByTimeAsync(0))
const isShown = (text: string | RegExp) => screen.queryByText(text) !== null

async function start() {
  render(
    <ReleaseContextProvider>
      <App />
    </ReleaseContextProvider>,
  )
  await settle()
}

beforeEach(async () => {
  jest.useFakeTimers()
  jest.replaceProperty(installedApp, 'applicationVersion', '1.4.0')
  jest.spyOn(console, 'error').mockReturnValue()
  isAppBroken = false
  checkUpdate.mockReset().mockResolvedValue(upToDate)
  await AsyncStorage.clear()
})
afterEach(() => jest.useRealTimers())

test.each([
  ['nothing', undefined],
  ['no channel we know', 'nightly'],
])('with %s stored the app opens on production', async (_, stored) => {
  if (stored) await setItem('updateChannel', stored)
  await start()
  expect(isShown(/^production at/)).toBe(true)
  fireEvent.press(screen.getByText('Come in'))
  await settle()
  expect(await getItem('updateChannel')).toBe('production')
})

test('the check names the update last seen, but not one that was seen for another version', async () => {
  await setItem('nativeUpdateVersion', { nativeApplicationVersion: '1.3.9', nativeUpdateVersion: '11' })
  await start()
  expect(checkUpdate.mock.calls[0][0]).toEqual({
    baseUrl: config.UPDATE_SERVICE_URL,
    platform: 'ios',
    runtimeVersion: '1.4.0',
    updateVersion: '0',
    environment: 'production',
    deviceId: 'device-1',
  })

  screen.unmount()
  await start()
  expect(checkUpdate.mock.calls[1][0]).toMatchObject({ updateVersion: '12' })
})

test('another channel closes the app until its own check is done', async () => {
  await start()
  let answer = (_: typeof upToDate) => {}
  checkUpdate.mockReturnValue(new Promise((resolve) => (answer = resolve)))

  fireEvent.press(screen.getByText('To beta'))
  await settle()
  expect(isShown('To beta')).toBe(false)
  expect(isShown('Checking for update...')).toBe(true)

  await act(async () => answer(upToDate))
  expect(isShown(/^beta at/)).toBe(true)
  expect(await getItem('updateChannel')).toBeNull()
  fireEvent.press(screen.getByText('Come in'))
  await settle()
  expect(await getItem('updateChannel')).toBe('beta')
})

test('a downloaded update keeps the app closed and restarts it 2 s later', async () => {
  checkUpdate.mockImplementation(async (_, onProgress: OnProgress) => {
    onProgress(50, 200)
    return { ...upToDate, updateAvailable: true }
  })
  await start()
  expect(isShown(/^Update downloaded \(production from .*2025.*\)\. Applying update\.\.\.$/)).toBe(true)
  expect(isShown(/Progress: 50 \/ 200 \(25%\)/)).toBe(true)

  jest.mocked(reloadOntoUpdate).mockRejectedValueOnce(new Error('no'))
  await act(() => jest.advanceTimersByTimeAsync(1999))
  expect(reloadOntoUpdate).not.toHaveBeenCalled()
  await act(() => jest.advanceTimersByTimeAsync(1))
  expect(reloadOntoUpdate).toHaveBeenCalledTimes(1)
  expect(isShown('Update ready, but failed to restart app. Please restart manually.')).toBe(true)
})

test('the restart onto an update of another channel goes there once, and for good when it lets people in', async () => {
  await start()
  fireEvent.press(screen.getByText('Come in'))
  checkUpdate.mockResolvedValueOnce({ ...upToDate, updateAvailable: true })
  fireEvent.press(screen.getByText('To beta'))
  await act(() => jest.advanceTimersByTimeAsync(2000))

  for (const channel of ['beta', 'production']) {
    screen.unmount()
    await start()
    expect(isShown(new RegExp(`^${channel} at`))).toBe(true)
  }
})

test.each([
  ['the update service is out of reach', () => checkUpdate.mockRejectedValue(new Error('Failed to fetch'))],
  [
    'the platform names no version',
    () => void jest.replaceProperty(installedApp, 'applicationVersion', null),
  ],
  [
    'the device store fails',
    () => {
      const failure = new Error('The disk is full')
      jest.mocked(AsyncStorage.getItem).mockRejectedValueOnce(failure).mockRejectedValueOnce(failure)
    },
  ],
])('the app opens although %s', async (_, arrange) => {
  arrange()
  await start()
  expect(isShown(/^production at/)).toBe(true)
})

test('a screen that fails to draw closes the app, is named and reported once, and a retry leads home', async () => {
  await start()
  let answer = (_: typeof upToDate) => {}
  checkUpdate.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  fireEvent.press(screen.getByText('Check again'))
  isAppBroken = true
  screen.rerender(
    <ReleaseContextProvider>
      <App />
    </ReleaseContextProvider>,
  )
  await settle()
  // A check that was under way doesn't open the app on the broken screen again.
  await act(async () => answer(upToDate))
  expect(isShown('Error: The dragon ate this page')).toBe(true)
  expect(sendErrorEvent).toHaveBeenCalledTimes(1)

  isAppBroken = false
  fireEvent.press(screen.getByText('RETRY'))
  await settle()
  expect(router.replace).toHaveBeenCalledWith('/')
  expect(checkUpdate).toHaveBeenCalledTimes(3)
  expect(isShown(/^production at/)).toBe(true)
})
