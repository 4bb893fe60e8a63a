/*
 * Tests how the provider loads, changes and remembers the display of a played story. open fills
 * the device's storage, renders a probe inside the provider and hands back what the probe last
 * saw, along with a fake scroll function. The tests then act through the context or straight on
 * gameDisplayState and compare both, since the provider keeps values in each. The store outlives a
 * single test, so it is reset before each one.
 */
import AsyncStorage from '@react-native-async-storage/async-storage'

import { gameDisplayState } from './gameDisplayState'
import { GameplayDisplayProvider } from './GameplayDisplayProvider'
import { renderPlayedStory, resetDisplay, settle } from './renderPlayedStory'
import { useGameplayUI, useInputHeight } from './useGameplayUI'

beforeEach(resetDisplay)

async function open({ stored = {}, ...situation }: OpenOptions = {}) {
  // Storage has to be filled before rendering, because the provider reads it when it mounts.
  await AsyncStorage.multiSet(Object.entries(stored))
  // The probe overwrites these fields on each render, so a test reads seen.ui anew after a change
  // instead of keeping an old copy.
  const seen = {} as { ui: ReturnType<typeof useGameplayUI>; inputHeight: ReturnType<typeof useInputHeight> }
  function Probe() {
    seen.ui = useGameplayUI()
    seen.inputHeight = useInputHeight()
    return null
  }
  const app = await renderPlayedStory(
    <GameplayDisplayProvider>
      <Probe />
    </GameplayDisplayProvider>,
    situation,
  )
  const scrollToEnd = jest.fn()
  // No real list is rendered, so the ref is filled by hand; scrolling would otherwise find nothing
  // to call.
  seen.ui.gameplayScrollRef.current = { scrollToEnd }
  return { ...app, seen, scrollToEnd }
}

interface OpenOptions {
  stored?: Record<string, string>
  width?: number
  path?: string
}

const display = () => gameDisplayState.getState()

test('the first story finds and stores the toggles as they start', async () => {
  const { seen } = await open()
  expect(display()).toMatchObject({
    gameTitle: 'Quillmere',
    gameImageUrl: '',
    dynamicColor: true,
    stickyTextInput: false,
    hideButtonLabels: false,
  })
  // Nothing was stored beforehand, so these entries show that the starting values are written
  // back, as 'on' and 'off'.
  expect(await AsyncStorage.multiGet(['dynamicColor', 'stickyTextInput', 'hideButtonLabels'])).toEqual([
    ['dynamicColor', 'on'],
    ['stickyTextInput', 'off'],
    ['hideButtonLabels', 'off'],
  ])
  expect(seen.inputHeight[0]).toBe(38)
})

// Each of these titles is also valid JSON: a number, a quoted string and a boolean. Parsing them
// would change the name, so they have to come back as the same text.
test.each(['1984', '"Home"', 'true'])(
  'a story called %s keeps its name, and the player their ways',
  async (title) => {
    const { seen } = await open({
      stored: { title, imageUrl: 'https://a.test/b', dynamicColor: 'off', stickyTextInput: 'on' },
    })
    expect(display()).toMatchObject({
      gameTitle: title,
      gameImageUrl: 'https://a.test/b',
      dynamicColor: false,
      stickyTextInput: true,
    })
    // The toggle is checked in the context too, since it is copied there from the store after
    // loading.
    expect(seen.ui.stickyTextInput).toBe(true)
  },
)

test('who selects the latest step gets the commands in place of the text input', async () => {
  const { seen } = await open()
  // The text input is made visible first, so that its going away is a real change.
  await settle(() => gameDisplayState.setState({ textInputVisible: true }))
  await settle(() => gameDisplayState.setState({ latestActionSelected: true }))
  expect(display()).toMatchObject({ textInputVisible: false, mainCommandBarVisible: true })

  // The same rule again by the other way: the context's setter applies it to its own values,
  // without the store's effect.
  await settle(() => seen.ui.setTextInputVisible(true))
  await settle(() => seen.ui.setLatestActionSelected(true))
  expect(seen.ui).toMatchObject({ textInputVisible: false, mainCommandBarVisible: true })
})

const drawer = () => AsyncStorage.getItem('settingsDrawerOpened')

// null means that nothing was written: a phone opens and closes the settings without storing it, a
// tablet stores both.
test.each([
  ['a phone', 390, null, null],
  ['a tablet', 1024, 'true', 'false'],
])('the settings open and close; what %s remembers', async (_, width, opened, closed) => {
  const { seen, sent } = await open({ width })
  await settle(() => seen.ui.openSettings())
  expect([display().settingsVisible, await drawer()]).toEqual([true, opened])
  await settle(() => seen.ui.closeSettings())
  expect([display().settingsVisible, await drawer()]).toEqual([false, closed])
  // The events are sent at either width, whether or not the drawer is remembered.
  expect(sent('EventHookSendEventNative')).toMatchObject(
    ['opened', 'closed'].map((eventVariation) => ({
      input: { eventName: 'settings_toggled', eventVariation },
    })),
  )
})

// The second and third rows each change one condition of the first, which shows that both the
// tablet's width and an adventure are needed.
test.each([
  ['an adventure on a tablet', 1024, '/adventure/short1/tale/play', true],
  ['a scenario on a tablet', 1024, '/scenario/short1/tale/play', false],
  ['an adventure on a phone', 390, '/adventure/short1/tale/play', false],
])('settings that were left open: %s', async (_, width, path, isOpen) => {
  await open({ width, path, stored: { settingsDrawerOpened: 'true' } })
  expect(display().settingsVisible).toBe(isOpen)
})

test('the story scrolls to its end, unless its text is edited or it has just grown upwards', async () => {
  const { seen, scrollToEnd } = await open()
  // Waits the 75 milliseconds that the provider leaves for layout, and clears the mock first, so
  // the count belongs to this one attempt.
  const scroll = async () => {
    scrollToEnd.mockClear()
    await settle(() => seen.ui.scrollToBottom({ animated: false }), 75)
    return scrollToEnd.mock.calls.length
  }
  expect(await scroll()).toBe(1)
  expect(scrollToEnd).toHaveBeenCalledWith({ animated: false })

  gameDisplayState.setState({ isEditingText: true })
  expect(await scroll()).toBe(0)
  gameDisplayState.setState({ isEditingText: false })

  // A disabled state does not end by itself, even after a full second.
  await settle(() => seen.ui.setScrollState('disabled'), 1000)
  expect(await scroll()).toBe(0)
  // Waiting ends after 500 milliseconds. This attempt comes at 400 and takes 75 more, so the next
  // 100 bring the total to 575 and scrolling works again.
  await settle(() => seen.ui.setScrollState('waiting'), 400)
  expect(await scroll()).toBe(0)
  await settle(() => {}, 100)
  expect(await scroll()).toBe(1)
})

// The probe calls the functions while it renders, so without a provider they must neither throw
// nor set off another render.
test('outside a played story nothing is there to change', async () => {
  const seen: unknown[] = []
  function Probe() {
    const { sidebarWidth, lastCommandTaken, scrollToBottom } = useGameplayUI()
    const [height, setHeight] = useInputHeight()
    scrollToBottom()
    setHeight(50)
    seen.push([sidebarWidth, lastCommandTaken, height])
    return null
  }
  await renderPlayedStory(<Probe />)
  expect(seen[0]).toEqual([412, '', 0])
})
