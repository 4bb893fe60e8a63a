/*
 * Plays a faked adventure through the display and state providers and checks what reaches the
 * screens, the stores, the device's storage and the scroll view. A small screen hands out the
 * current context value and puts a fake in place of the scroll ref. The tests then act through
 * that value, a store, the route or a pushed answer, and wait with settle(), because storage,
 * effects and scrolling finish only once promises and timers have run. What a test wants found on
 * the device is stored before play().
 */
import AsyncStorage from '@react-native-async-storage/async-storage'
import { screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useEffect } from 'react'
import { Text } from 'react-native'

import { useToastStore } from '../../kit/toasts/toastStore'
import { gameDisplayState } from './gameDisplayState'
import { GameplayDisplayProvider } from './GameplayDisplayProvider'
import { gameplayState } from './gameplayState'
import { GameplayStateProvider } from './GameplayStateProvider'
import { renderPlayedStory, resetDisplay, settle, step } from './renderPlayedStory'
import { useGameplayState } from './useGameplayState'
import { useGameplayUI } from './useGameplayUI'

// The display store lives as long as the module, so without this reset a flag or title set by one
// test would still stand in the next.
beforeEach(resetDisplay)

async function play(setUp?: Parameters<typeof renderPlayedStory>[1]) {
  const seen = {} as { game: ReturnType<typeof useGameplayState> }
  const scrollToEnd = jest.fn()
  // Renders again when the context changes, so seen.game is the newest value. Tests read it afresh
  // after each settle() instead of keeping a copy.
  function Screen() {
    const game = useGameplayState()
    const { gameplayScrollRef } = useGameplayUI()
    useEffect(() => {
      gameplayScrollRef.current = { scrollToEnd }
    }, [gameplayScrollRef])
    seen.game = game
    return <Text>{game.adventure?.title}</Text>
  }
  const app = await renderPlayedStory(
    <GameplayDisplayProvider>
      <GameplayStateProvider>
        <Screen />
      </GameplayStateProvider>
    </GameplayDisplayProvider>,
    setUp,
  )
  return { ...app, seen, scrollToEnd }
}

const display = () => gameDisplayState.getState()
/**
 * A list that was never stored comes back as null, by way of the text 'null', and so differs from
 * one that was stored empty.
 */
const stored = async (list: string, shortId = 'short1') =>
  JSON.parse((await AsyncStorage.getItem(`adventure-${shortId}-${list}`)) ?? 'null')

const change = (type: string) => ({ type, before: [], after: [] })

test('the screens show once the adventure is there, under its own name', async () => {
  await AsyncStorage.setItem('lastAction', '{"tokens":[1]}')
  const { seen } = await play({ facts: { title: 'The Last Lamp', image: 'https://a.test/b' } })
  expect(screen.getByText('The Last Lamp')).toBeTruthy()
  expect(seen.game.actions?.map(({ id }) => id)).toEqual(['1', '2'])
  expect(display()).toMatchObject({ gameTitle: 'The Last Lamp', gameImageUrl: 'https://a.test/b' })
  expect(gameplayState.getState().viewContextTokens).toEqual({ tokens: [1] })
})

test('an adventure without a cover keeps none from the story before', async () => {
  // This is the key that loadTitleAndCover reads; the adventure's own null has to win over it and
  // end as ''.
  await AsyncStorage.setItem('imageUrl', 'https://a.test/before')
  await play({ facts: { image: null } })
  expect(display().gameImageUrl).toBe('')
})

test('a turn can be taken back with its input, a continuation alone', async () => {
  const { seen } = await play()
  // Undoing a turn has to take back both steps, so its "before" holds 3 and 4 as undone and its
  // "after" holds them as standing. A call without input gives a change with one step.
  await settle(() => seen.game.addActionToUndoStack({ input: step(3), action: step(4) }))
  await settle(() => seen.game.addActionToUndoStack({ action: step(5) }))
  const [turn, continuation] = seen.game.undoStack.current
  const at = expect.stringMatching(/^\d{4}-\d\d-\d\dT/)
  expect(turn).toMatchObject({
    type: 'turn',
    before: [
      { id: '3', undoneAt: at },
      { id: '4', undoneAt: at },
    ],
    after: [
      { id: '3', undoneAt: null },
      { id: '4', undoneAt: null },
    ],
    changedAt: at,
  })
  expect(continuation).toMatchObject({ type: 'continue', before: [{ id: '5' }], after: [{ id: '5' }] })
  expect(await stored('undo-stack')).toEqual(seen.game.undoStack.current)
})

test('the last 100 changes are kept, and a new one leaves nothing to do again', async () => {
  await AsyncStorage.multiSet([
    ['adventure-short1-undo-stack', JSON.stringify(Array.from({ length: 100 }, (_, i) => change(`${i}`)))],
    ['adventure-short1-redo-stack', JSON.stringify([change('undone')])],
  ])
  const { seen } = await play()
  expect([seen.game.undoStack.current.length, seen.game.redoStack.current.length]).toEqual([100, 1])
  // The stored types run from '0' to '99'. Adding one to a full list pushes out the oldest, so '1'
  // is now first and 'new' last. The redo list is emptied in memory and on the device alike.
  await settle(() => seen.game.addToUndoStack(change('new')))
  const types = seen.game.undoStack.current.map(({ type }) => type)
  expect([types.length, types[0], types.at(-1)]).toEqual([100, '1', 'new'])
  expect([seen.game.redoStack.current, await stored('redo-stack')]).toEqual([[], []])
})

test('another adventure has its own lists', async () => {
  await AsyncStorage.setItem('adventure-other-select-retries', '{"7":2}')
  const { seen } = await play()
  await settle(() => seen.game.addToUndoStack(change('turn')))
  // The new shortId changes the key of the inner component, which mounts afresh and reads the
  // lists of 'other'. The change made before stays stored under short1.
  await settle(() => router.setParams({ shortId: 'other' }))
  expect(seen.game.undoStack.current).toEqual([])
  expect(seen.game.selectRetriesState[0]).toEqual({ 7: 2 })
  expect(await stored('undo-stack')).toHaveLength(1)
})

test('commands, text input and the working AI take turns below the story', async () => {
  await play()
  const bar = () => {
    const { textInputVisible, mainCommandBarVisible, latestActionSelected } = display()
    return { textInputVisible, mainCommandBarVisible, latestActionSelected }
  }
  const commands = { textInputVisible: false, mainCommandBarVisible: true, latestActionSelected: true }
  expect(bar()).toEqual(commands)
  await settle(() => gameDisplayState.setState({ textInputVisible: true }))
  expect(bar()).toEqual({ textInputVisible: true, mainCommandBarVisible: false, latestActionSelected: false })
  // Loading outranks the text input: both are asked for here, and neither input nor commands show.
  // The input is closed by this, not just covered, so the commands return when loading ends.
  await settle(() => gameDisplayState.setState({ loadingVisible: true }))
  expect(bar()).toEqual({
    textInputVisible: false,
    mainCommandBarVisible: false,
    latestActionSelected: false,
  })
  await settle(() => gameDisplayState.setState({ loadingVisible: false }))
  expect(bar()).toEqual(commands)
})

test("what the story's scripts say waits until the story can be seen, and is said once", async () => {
  const { toast } = await play({ facts: { gameState: { message: 'You feel watched.' } } })
  // The story is ready by now, but loadingMounted starts as true and the overlay still covers it,
  // so the message has to wait.
  await settle(() => {}, 2000)
  expect([display().initialized, toast()]).toEqual([true, undefined])
  await settle(() => gameDisplayState.setState({ loadingMounted: false }))
  expect(toast()?.title).toBe('You feel watched.')
  // Clears the shown message, as otherwise a second showing couldn't be told from the first. The
  // overlay then comes and goes once more.
  useToastStore.setState({ current: undefined })
  await settle(() => gameDisplayState.setState({ loadingMounted: true }))
  await settle(() => gameDisplayState.setState({ loadingMounted: false }))
  expect(toast()).toBeUndefined()
})

test('the story opens at its end and follows what is added there, not what comes before', async () => {
  // More than one page of 100: the story opens with steps 21 to 120, and 1 to 20 are left for
  // loadMoreActions.
  const steps = Array.from({ length: 120 }, (_, index) => step(index + 1))
  const { seen, scrollToEnd, answer } = await play({ steps })
  expect(scrollToEnd).toHaveBeenCalledWith({ animated: false })
  await settle(() => {}, 2000)

  // Forgets the opening scroll, so that the next check counts only what loading older steps
  // causes.
  scrollToEnd.mockClear()
  await settle(() => seen.game.loadMoreActions(), 300)
  expect(seen.game.actions).toHaveLength(120)
  expect(scrollToEnd).not.toHaveBeenCalled()

  // Lets the scrolling settle after the older page before step 121 arrives. That step is added at
  // the end, so the view has to follow it, this time animated.
  await settle(() => {}, 500)
  await answer('Actions', { actions: [step(121)] })
  await settle(() => {}, 75)
  expect(scrollToEnd).toHaveBeenCalledWith({ animated: true })
})
