import { act, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { BackHandler } from 'react-native'

import { Index } from '../foundation/paths/Index'
import { saveNow } from '../foundation/saving/autosave'
import type { SaveOutcome } from '../foundation/saving/Saver'
import { renderScreen, wait } from '../foundation/testing/renderScreen'
import { HomeScreenWebview } from './HomeScreenWebview'
import { latestPage, openedPages } from './testing/scriptedWebView'

jest.mock('react-native-webview', () => jest.requireActual('./testing/scriptedWebView'))

const mockSplash = {
  isTabletWebview: true,
  animateProgress: jest.fn(),
  setLoadingMounted: jest.fn(),
  setLoadingMessage: jest.fn(),
}
jest.mock('../app/src/provider/loading/LoadingContext', () => ({ useLoadingContext: () => mockSplash }))

const base = 'http://localhost:8002/'

async function openHome(situation: Parameters<typeof renderScreen>[1] = {}) {
  let tokens = 0
  const app = await renderScreen(<HomeScreenWebview />, {
    ...situation,
    path: '/home-screen-webview',
    answers: {
      HomeScreenGetSessionTransferToken: () => ({ sessionTransferToken: `token ${++tokens}` }),
    },
  })
  return { ...app, page: latestPage() }
}

const listen = jest.spyOn(BackHandler, 'addEventListener')

/** The listener added last is asked first. */
const pressSystemBack = () =>
  listen.mock.calls
    .map(([, listener]) => listener)
    .reverse()
    .some((listener) => listener({} as never))

beforeEach(() => {
  jest.clearAllMocks()
  openedPages.length = 0
})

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
  const { page, path: currentPath } = await openHome({ person: { username } })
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

test('the system button leaves the web app alone while a page of the client lies on top', async () => {
  // It opens after the app has, so it is asked before the app's own pages.
  const { path } = await renderScreen(<></>, {
    pages: { 'home-screen-webview': HomeScreenWebview },
    answers: { HomeScreenGetSessionTransferToken: () => ({ sessionTransferToken: 'token' }) },
  })
  await act(async () => router.replace('/home-screen-webview'))
  await wait()
  const page = latestPage()
  await page.goTo(`${base}discover`)
  await act(async () => router.push('/scenario/abc/the-inn/play'))
  await act(async () => expect(pressSystemBack()).toBe(true))
  expect(path()).toBe('/home-screen-webview')
  expect(page.history).toEqual([page.address, `${base}discover`])
})

test('a link to another site leads home, where the web app is as it was', async () => {
  const { page, path } = await openHome({ pages: { index: Index, '(tabs)/index': Index } })
  await page.load()
  await page.followLink('https://elsewhere.test/')
  await act(async () => {})
  expect(path()).toBe('/home-screen-webview')
  expect(page.history).toEqual([page.address])
  expect(openedPages).toHaveLength(1)
})

test('a logout in the web app logs the app out and opens it anew', async () => {
  const requestLogout = jest.fn(async () => {})
  const { page } = await openHome({ identity: { requestLogout } })
  await page.say('logout')
  expect(openedPages).toHaveLength(2)
  expect(requestLogout).toHaveBeenCalledTimes(1)
})

test('a logout in the web app waits for what the app has not saved yet', async () => {
  const requestLogout = jest.fn(async () => {})
  const { client, page } = await openHome({ identity: { requestLogout } })
  let arrive = (_: SaveOutcome) => {}
  const save = () => new Promise<SaveOutcome>((resolve) => (arrive = resolve))
  void saveNow(client, 'letter', { text: 'Dear' }, { save, refusal: null })
  await page.say('logout')
  expect(requestLogout).not.toHaveBeenCalled()
  arrive({ outcome: 'accepted', message: '' })
  await wait(200)
  expect(requestLogout).toHaveBeenCalledTimes(1)
})

test('a refused session is replaced three times, and then the person has to ask', async () => {
  await openHome()
  for (let refusal = 1; refusal <= 4; refusal++) await latestPage().say('sessionTransferTokenFailed')
  expect(openedPages).toHaveLength(4)
  expect(screen.getByText('Try again')).toBeVisible()
})
