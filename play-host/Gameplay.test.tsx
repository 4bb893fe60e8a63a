import AsyncStorage from '@react-native-async-storage/async-storage'
import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { AppState, DeviceEventEmitter, Linking, Text, type AppStateStatus } from 'react-native'
import { createStore, useStore } from 'zustand'

import { RECENTLY_PLAYED } from '../discovery/actions/recentlyPlayed'
import { catchUp } from '../foundation/graphql/reconnection'
import type { TokenResult } from '../foundation/identity/identityService'
import { navigateToGameplay } from '../foundation/paths/navigateToGameplay'
import { saveNow } from '../foundation/saving/autosave'
import type { SaveOutcome } from '../foundation/saving/Saver'
import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
import { Gameplay } from './Gameplay'
import { LoadingView } from './loading/LoadingView'
import { latestPage, openedPages, type WebView } from './testing/scriptedWebView'

jest.mock('react-native-webview', () => jest.requireActual('./testing/scriptedWebView'))

const base = 'http://localhost:8002/'

/** Each token is good for one sign-in. */
async function play({ answers, ...situation }: Parameters<typeof renderScreen>[1] = {}, game = <Gameplay />) {
  let tokens = 0
  const app = await renderScreen(game, {
    path: '/scenario/abc/the-inn/play',
    answers: { GetSessionTransferToken: () => ({ sessionTransferToken: `token ${++tokens}` }), ...answers },
    ...situation,
  })
  return { ...app, page: latestPage() }
}

/** To the front, or away from it. */
const moveApp = (currentState: AppStateStatus) =>
  act(async () => {
    Object.assign(AppState, { currentState })
    for (const [event, listener] of jest.mocked(AppState.addEventListener).mock.calls)
      if (event === 'change') listener(currentState)
  })

beforeEach(() => {
  // Tests have no keyboard to follow.
  jest.spyOn(console, 'warn').mockReturnValue()
  openedPages.length = 0
})

test('signs the page in once it has loaded, and then hands it the settings of earlier games', async () => {
  await AsyncStorage.setItem('title', '"Home" \\ 1984\n')
  await AsyncStorage.setItem('storyCardFilters', '{"type":"a \\"b\\""}')
  await AsyncStorage.setItem('actionMode', 'say')
  const { page } = await play()
  expect(page.address).toBe(`${base}scenario/abc/the-inn/play?nativeWebView=true`)
  expect(page.storage.size).toBe(0)

  await page.load()
  expect([...page.storage]).toEqual([
    ['sessionTransferToken', 'token 1'],
    ['imageUrl', ''],
    ['title', '"Home" \\ 1984\n'],
    ['android-webview-safe-area-inset-top', '24'],
    ['android-webview-safe-area-inset-bottom', '8'],
    ['webview-platform', 'ios'],
    ['storyCardFilters', '{"type":"a \\"b\\""}'],
    ['actionMode', 'say'],
    ['storageHandedItemsLoaded', 'true'],
  ])
})

test('tells the page of the story that was just opened, however late the store answers', async () => {
  await AsyncStorage.multiSet([
    ['title', 'The Old Story'],
    ['imageUrl', 'old-cover'],
  ])
  await play(
    { path: '/', pages: { '[contentType]/[shortId]/[title]/play/index': Gameplay } },
    <Text>Home</Text>,
  )
  const story = { shortId: 'abc', title: 'The Inn', imageUrl: 'new-cover' }
  await act(async () => router.push(navigateToGameplay(story)))
  await wait()
  await latestPage().load()
  const { storage } = latestPage()
  expect([storage.get('title'), storage.get('imageUrl')]).toEqual(['The Inn', 'new-cover'])
})

test('begins a story with what was typed a moment ago', async () => {
  const { client } = await play(
    { path: '/', pages: { '[contentType]/[shortId]/[title]/play/index': Gameplay } },
    <Text>Home</Text>,
  )
  let arrive = () => {}
  const save = () =>
    new Promise<SaveOutcome>((resolve) => (arrive = () => resolve({ outcome: 'accepted', message: '' })))
  void saveNow(client, 'scenario abc', { prompt: 'It rains.' }, { save, refusal: null })
  // A long one may take minutes.
  const saveGame = () => new Promise<SaveOutcome>(() => {})
  void saveNow(client, 'valorn game 1', { gameState: {} }, { save: saveGame, refusal: null })
  await act(async () => router.push(navigateToGameplay({ shortId: 'abc', title: 'The Inn' })))
  await wait(1000)
  expect(openedPages).toHaveLength(0)
  arrive()
  await wait()
  expect(openedPages).toHaveLength(1)
})

test('sends no text again that was refused', async () => {
  const { client } = await play(
    { path: '/', pages: { '[contentType]/[shortId]/[title]/play/index': Gameplay } },
    <Text>Home</Text>,
  )
  const save = jest.fn(async (): Promise<SaveOutcome> => ({ outcome: 'refused', message: 'Too rude' }))
  await saveNow(client, 'scenario other', { prompt: 'Damn' }, { save, refusal: null })
  await act(async () => router.push(navigateToGameplay({ shortId: 'abc', title: 'The Inn' })))
  await wait()
  expect(openedPages).toHaveLength(1)
  expect(save).toHaveBeenCalledTimes(1)
})

test('a game below the page where somebody signs in opens anew only for who returns to it', async () => {
  const account = createStore(() => 'nobody')
  const Game = () => <Gameplay key={useStore(account)} />
  await play({}, <Game />)
  await act(async () => router.push('/signin'))
  await act(async () => account.setState('mira', true))
  expect(openedPages).toHaveLength(1)
  await act(async () => router.back())
  expect(openedPages).toHaveLength(2)
})

test('asks for a new session at every opening', async () => {
  const { page } = await play()
  await page.load()
  await act(async () => router.push('/scenario/def/the-inn/play'))
  await latestPage().load()
  expect(openedPages.map(({ storage }) => storage.get('sessionTransferToken'))).toEqual([
    'token 1',
    'token 2',
  ])
})

test('says when there is no session to be had, and tries again when asked to', async () => {
  const { answers } = await play({ answers: { GetSessionTransferToken: () => ({}) } })
  expect(openedPages).toHaveLength(0)

  answers.GetSessionTransferToken = () => ({ sessionTransferToken: 'at last' })
  await press('Try again')
  await latestPage().load()
  expect(latestPage().storage.get('sessionTransferToken')).toBe('at last')
  expect(screen.queryByText('Try again')).toBeNull()
})

test.each([
  ['that the tunnel has silenced is opened again', 'userContextLoaded', 2],
  ['that is at its story stays', 'loadingAdventure', 1],
])('once the connection is back, a page %s', async (_, message, openings) => {
  const { client, page } = await play()
  await page.load()
  await page.say(message)
  await act(async () => catchUp(client))
  expect(openedPages).toHaveLength(openings)
})

test.each<[string, (page: WebView['props']) => void]>([
  ["can't be reached", ({ onError }) => onError?.({} as never)],
  ['has a broken server', ({ onHttpError }) => onHttpError?.({ nativeEvent: { statusCode: 502 } } as never)],
])('a page that %s can be opened again', async (_, fail) => {
  const { page } = await play()
  await act(async () => fail(page.props))
  await press('Try again')
  expect(openedPages).toHaveLength(2)
  expect(screen.queryByText('Try again')).toBeNull()
})

test('a page that the system has ended opens again where it was, once somebody looks at it', async () => {
  const { page } = await play()
  await page.load()
  await page.goTo(`${base}adventure/def/the-inn/play`)
  await page.say('loadingComplete')

  await moveApp('background')
  await act(async () => page.props.onContentProcessDidTerminate?.({} as never))
  expect(openedPages).toHaveLength(1)

  await moveApp('active')
  expect(openedPages.map(({ address }) => address)).toEqual([
    `${base}scenario/abc/the-inn/play?nativeWebView=true`,
    `${base}adventure/def/the-inn/play`,
  ])
  expect(screen.queryByText('Try again')).toBeNull()

  // It ends at once: there is more to it than memory.
  await act(async () => latestPage().props.onRenderProcessGone?.({} as never))
  await press('Try again')
  expect(latestPage().address).toBe(`${base}adventure/def/the-inn/play`)
})

test.each([
  ['a page of the client', '/scenario/abc/the-inn/edit?tab=plot', '/scenario/abc/the-inn/edit?tab=plot'],
  ['the profile of somebody without an account', '/profile', '/signin?redirect=%2Fprofile'],
  ['another site that calls itself a game', 'https://elsewhere.test/play', '/'],
])('opens %s above the game, which goes back to where it was', async (_, address, path) => {
  const { page, path: currentPath } = await play({ person: { username: null } })
  await page.load()
  await page.goTo(new URL(address, base).href)
  expect(currentPath()).toBe(path)
  expect(page.history).toEqual([page.address])
})

test('neither signs in nor believes a page outside the web app', async () => {
  const { page } = await play()
  page.goBack = () => {}
  await page.followLink('http://localhost:80/scenario/abc/the-inn/play')
  await page.say('AsyncStorageSet', { key: 'actionMode', value: 'story' })
  expect(page.storage.size).toBe(0)
  expect(await AsyncStorage.getItem('actionMode')).toBeNull()
})

test('keeps what the page stores, and shows on the home screen what it plays', async () => {
  const { page, client } = await play()
  const story = { __typename: 'Adventure', id: '7', title: 'The Inn' }
  jest.spyOn(console, 'error').mockReturnValue()
  await page.say('AsyncStorageSet', { key: 'lastAction', value: { tokens: 5 } })
  await page.say('AsyncStorageSet', { key: 'userOver18', value: 'true' })
  await page.say('ApolloCacheSync', {
    query: 'recentlyPlayed',
    data: { recentlyPlayed: [null, story, 'odd', { __typename: 'Adventure' }] },
    variables: RECENTLY_PLAYED,
  })
  await page.say('ApolloCacheSync', { query: 'user', data: { user: null } })
  await page.say('ApolloCacheSync', { query: 'recentlyPlayed', data: null })
  for (const key of ['sessionTransferToken', 'launchMessage', 'unsent scenario-abc']) {
    await page.say('AsyncStorageSet', { key, value: 'elsewhere' })
    expect(await AsyncStorage.getItem(key)).toBeNull()
  }
  expect(await AsyncStorage.getItem('lastAction')).toBe('{"tokens":5}')
  // The app's own settings go by it.
  expect(await AsyncStorage.getItem('userOver18')).toBe('true')
  expect(client.cache.extract()).toMatchObject({
    'Adventure:7': { title: 'The Inn' },
    ROOT_QUERY: { 'recentlyPlayed({"interval":"all","limit":10})': [{ __ref: 'Adventure:7' }] },
  })
})

test('an address in a message is opened outside, and the rest of the message means nothing', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  const { page, path } = await play({ person: { isDeveloper: true } })
  await page.say('loadingAdventure')
  await page.say('exitGame', { url: 'https://help.quillmere.test/memory' })
  expect(openURL).toHaveBeenCalledWith('https://help.quillmere.test/memory')
  expect(path()).toBe('/scenario/abc/the-inn/play')
  expect(screen.getByText('DEV: loadingAdventure')).toBeVisible()
})

test('whoever leaves the game is home, and nothing of it runs on, though the app was opened by its link', async () => {
  const { page, path } = await play()
  await page.say('exitGame')
  await page.say('exitGame')
  expect(path()).toBe('/')
  expect([router.canGoBack(), screen.UNSAFE_queryByType(LoadingView)]).toEqual([false, null])
})

test('text that says nothing changes nothing', async () => {
  const { page, path } = await play({ person: { isDeveloper: true } })
  await page.say('loadingAdventure')
  for (const text of [
    'hello',
    'null',
    '5',
    '[1]',
    '"exitGame"',
    '{"message":5,"url":{}}',
    '{"message":"dance"}',
  ]) {
    await page.post(text)
  }
  expect(path()).toBe('/scenario/abc/the-inn/play')
})

test('the loading bar follows the page, also back', async () => {
  const { page } = await play()
  const { progress } = screen.UNSAFE_getByType(LoadingView).props
  const seen: [string, number][] = []
  const look = async (after: string) => {
    await act(() => jest.advanceTimersByTimeAsync(600))
    seen.push([after, progress.get()])
  }
  await page.load()
  await look('load')
  for (const kind of ['sessionTokenSet', 'userContextLoaded', 'loadingAdventure', 'webViewInitialized']) {
    await page.say(kind)
    await look(kind)
  }
  expect(seen).toEqual([
    ['load', 0.3],
    ['sessionTokenSet', 0.65],
    ['userContextLoaded', 0.7],
    ['loadingAdventure', 0.8],
    ['webViewInitialized', 0.4],
  ])
})

test('the overlay leaves half a second after the page has loaded the adventure', async () => {
  const { page } = await play()
  const isCovered = () => screen.UNSAFE_getByType(LoadingView).props.mounted
  await page.say('loadingComplete')
  await act(() => jest.advanceTimersByTimeAsync(499))
  expect(isCovered()).toBe(true)
  await act(() => jest.advanceTimersByTimeAsync(1))
  expect(isCovered()).toBe(false)
})

test('a refused session brings a new ID token and ends the game', async () => {
  const refreshFirebaseToken = jest.fn(async () => ({}) as TokenResult)
  const { path, toast } = await play({ path: '/profile', identity: { refreshFirebaseToken } })
  await act(async () => router.push('/scenario/abc/the-inn/play'))
  await latestPage().say('sessionTransferTokenFailed')
  expect(path()).toBe('/profile')
  expect(refreshFirebaseToken).toHaveBeenCalledWith(true)
  expect(toast()?.title).toBe('An authorization issue occurred. Please try again.')
})

test('the editing bar speaks to the page and is gone at once', async () => {
  const { page } = await play()
  await page.load()
  expect(screen.queryByText('Done')).toBeNull()
  await page.say('beginEditMode')
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 300 } }))
  fireEvent.press(screen.getByText('Rewind Story to Cursor'))
  expect(screen.queryByText('Done')).toBeNull()
  await page.say('beginEditMode')
  fireEvent.press(screen.getByText('Done'))
  act(() => DeviceEventEmitter.emit('keyboardDidHide'))
  expect(page.storage.get('keyboardHeight')).toBe('308')
  expect(page.heard).toEqual(['keyboardDidShow', 'rewindToHere', 'finishEditing', 'keyboardDidHide'])
})

test('a page may ask for a review once', async () => {
  const { page, sent } = await play()
  await page.say('promptReview')
  await page.say('promptReview')
  expect(screen.queryAllByText('Enjoying Quillmere?')).not.toHaveLength(0)
  expect(sent('UpdateUser')).toEqual([{ input: { promptedToReviewAt: new Date().toISOString() } }])
})
