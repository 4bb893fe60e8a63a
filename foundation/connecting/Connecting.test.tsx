/*
 * Renders the connecting screen under fake timers and moves the clock by hand, to pin down when
 * its notice and its buttons appear.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Linking } from 'react-native'

import { config } from '../config/config'
import { Connecting } from './Connecting'

// The library's own mock does without native code. The factory has to return the module itself,
// hence `.default`.
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

/**
 * The async `act` lets the state changes that a timer causes reach the screen before the next
 * check.
 */
const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms))
/**
 * `queryByText` gives null for a missing text, where `getByText` would throw.
 */
const isShown = (text: string) => screen.queryByText(text) !== null

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('without a way to retry it only says that it is connecting, however long it stays', async () => {
  render(<Connecting statusText="Checking Access." errorText="Server Error: 500" />)
  await pass(10_000)
  expect(isShown('Connecting to Quillmere')).toBe(true)
  expect(isShown('Server Error: 500')).toBe(false)
})

test('with one it keeps quiet for 3 s, then tells of the trouble, and offers to retry after 7 s', async () => {
  const onRetry = jest.fn()
  const onStartOver = jest.fn()
  // Replaced so that the press opens nothing, and resolved because the real call returns a
  // promise.
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  render(<Connecting onRetry={onRetry} onStartOver={onStartOver} errorText="Server Error: 500" />)

  // Tests both sides of the limit: quiet at 2999 ms, the notice at 3000.
  await pass(2999)
  expect(isShown('Server Error: 500')).toBe(false)
  await pass(1)
  expect(isShown('Server Error: 500')).toBe(true)
  expect(isShown('RETRY')).toBe(false)

  fireEvent.press(screen.getByText('CONTACT SUPPORT'))
  expect(openURL).toHaveBeenCalledWith(config.SUPPORT_URL)
  expect(onRetry).not.toHaveBeenCalled()

  // 2999 + 1 + 4000 makes 7000 ms, when RETRY has to be there.
  await pass(4000)
  fireEvent.press(screen.getByText('RETRY'))
  expect(onRetry).toHaveBeenCalledTimes(1)
  fireEvent.press(screen.getByText('START OVER WITH A NEW ACCOUNT'))
  expect(onStartOver).toHaveBeenCalledTimes(1)
})
