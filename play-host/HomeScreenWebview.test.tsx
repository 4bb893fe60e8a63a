import AsyncStorage from '@react-native-async-storage/async-storage'
import { act, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { BackHandler } from 'react-native'

import { HomeScreenWebview } from './HomeScreenWebview'
import { renderHost } from './testing/renderHost'
import { latestPage, openedPages } from './testing/scriptedWebView'

jest.mock('react-native-webview', () => jest.requireActual('./testing/scriptedWebView'))

const mockLogout = jest.fn(async () => {})
jest.mock('../foundation/identity/AuthContext', () => ({
  useAuthContext: () => ({ firebaseUser: {}, requestLogout: mockLogout }),
}))

const mockSplash = { animateProgress: jest.fn(), setLoadingMounted: jest.fn(), setLoadingMessage: jest.fn() }
jest.mock('../app/src/provider/loading/LoadingContext', () => ({ useLoadingContext: () => mockSplash }))

const base = 'http://localhost:8002/'

async function openHome(user: Parameters<typeof renderHost>[0]['user'] = { username: 'mira' }) {
  let tokens = 0
  const host = await renderHost({
    route: 'home-screen-webview',
    screen: HomeScreenWebview,
    address: '/home-screen-webview',
    user,
    answers: {
      HomeScreenGetSessionTransferToken: () => ({ sessionTransferToken: `token ${++tokens}` }),
    },
  })
  return { ...host, page: latestPage() }
}

const listen = jest.spyOn(BackHandler, 'addEventListener')

/** The listener added last is asked first. */
const pressSystemBack = () =>
  listen.mock.calls
    .map(([, listener]) => listener)
    .reverse()
    .some((listener) => listener({} as never))

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  jest.spyOn(console, 'debug').mockReturnValue()
  openedPages.length = 0
  await AsyncStorage.clear()
})
afterEach(() => jest.useRealTimers())

test('signs the web app in at every full load, each time with a session of its own', async () => {
  const { page } = await openHome()
  await page.load()
  expect([...page.storage]).toEqual([
    ['isTablet', 'true'],
    ['sessionTransferToken', 'token 1'],
    ['android-webview-safe-area-inset-top', '24'],
    ['android-webview-safe-area-inset-bottom', '8'],
    ['storageHandedItemsLoaded', 'true'],
  ])
  page.storage.clear()
  await page.load()
  expect(page.storage.get('sessionTransferToken')).toBe('token 2')
  expect(page.storage.get('storageHandedItemsLoaded')).toBe('true')
})

test('moves the splash on, and lets it go half a second after the web app is ready', async () => {
  const { page } = await openHome()
  await page.load()
  for (const kind of [
    'webViewInitialized',
    'sessionTokenSet',
    'loadingAdventure',
    'userContextLoaded',
    'exitGame',
  ]) {
    await page.say(kind)
  }
  await page.say('loadingComplete')
  expect(mockSplash.animateProgress.mock.calls.flat()).toEqual([0.1, 0.2, 0.3, 0.4, 0.7, 0.8, 1])
  expect(mockSplash.setLoadingMessage).toHaveBeenCalledWith('{"message":"sessionTokenSet"}')
  expect(mockSplash.setLoadingMounted).not.toHaveBeenCalled()
  await act(() => jest.advanceTimersByTimeAsync(500))
  expect(mockSplash.setLoadingMounted).toHaveBeenCalledWith(false)
})

test.each([
  ['settings?from=menu', 'mira', '/settings?from=menu'],
  ['settings/change-email', null, '/signin?redirect=%2Fsettings%2Fchange-email'],
  ['profile', null, '/signin?redirect=%2Fprofile'],
  ['profile', 'mira', '/home-screen-webview'],
  ['discover', null, '/home-screen-webview'],
])('the address "%s" leads %s to %s', async (address, username, path) => {
  const { page, path: currentPath } = await openHome({ username })
  await page.goTo(base + address)
  expect(currentPath()).toBe(path)
})

test('the system button takes the web app a step back and never leaves the app', async () => {
  const { page, path } = await openHome()
  await page.goTo(`${base}discover`)
  await act(async () => expect(pressSystemBack()).toBe(true))
  expect(page.history).toEqual([`${base}?nativeWebView=true`])
  expect(path()).toBe('/home-screen-webview')
})

test.each([
  ['its own button', () => router.back()],
  ['the system button', pressSystemBack],
])('who comes back from the settings by %s finds the page that led there', async (_, goBack) => {
  const { page, path } = await openHome()
  await page.goTo(`${base}discover`)
  await page.goTo(`${base}settings`)
  expect(path()).toBe('/settings')
  await act(async () => goBack())
  expect(path()).toBe('/home-screen-webview')
  expect(page.history).toEqual([`${base}?nativeWebView=true`, `${base}discover`])
})

test('a logout in the web app logs the app out and opens it anew', async () => {
  const { page } = await openHome()
  await page.say('logout')
  expect(openedPages).toHaveLength(2)
  expect(mockLogout).toHaveBeenCalledTimes(1)
})

test('a refused session is replaced three times, and then the person has to ask', async () => {
  await openHome()
  for (let refusal = 1; refusal <= 4; refusal++) await latestPage().say('sessionTransferTokenFailed')
  expect(openedPages).toHaveLength(4)
  expect(screen.getByText('Try again')).toBeVisible()
})
