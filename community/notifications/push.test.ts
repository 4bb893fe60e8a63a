import * as service from 'expo-notifications'

import * as platform from '../../foundation/platform/platform'
import { push } from './push'

/** Keeps the message that was opened last until it is told to forget it, as both systems' sides do. */
jest.mock('expo-notifications', () => {
  const listeners = new Set<(response: object) => void>()
  let last: object | null = null
  return {
    getLastNotificationResponse: () => last,
    clearLastNotificationResponse: () => (last = null),
    addNotificationResponseReceivedListener(listener: (response: object) => void) {
      listeners.add(listener)
      return { remove: () => listeners.delete(listener) }
    },
    open(response: object) {
      last = response
      for (const listener of listeners) listener(response)
    },
    setBadgeCountAsync: jest.fn(async () => true),
  }
})

/**
 * `open` exists only on the mock, so the library's own types have to be set aside.
 */
const { open } = service as unknown as { open: (response: object) => void }

/**
 * Without a trigger, the data can come from the content alone.
 */
const response = (screen: string) => ({
  notification: {
    request: { identifier: screen, content: { title: null, data: { screen } }, trigger: null },
  },
})

test('a message is handed over once, whether it started the app or was opened later', () => {
  open(response('/rewards'))
  expect(push.takeLaunchMessage()?.data).toEqual({ screen: '/rewards' })

  const opened: unknown[] = []
  const stop = push.onOpened(({ data }) => opened.push(data.screen))
  open(response('/profile'))
  stop()
  expect(opened).toEqual(['/profile'])
  // Nothing is left to take, because `onOpened` clears the last response before it calls its
  // listener.
  expect(push.takeLaunchMessage()).toBeUndefined()
})

test.each([
  ['ios', 1],
  ['android', 0],
] as const)('on %s the badge is cleared only where the waiting messages stay', async (system, times) => {
  jest.replaceProperty(platform, 'isIOS', system === 'ios')
  // The mock is shared by both rows, and calls from the first would count in the second.
  jest.mocked(service.setBadgeCountAsync).mockClear()
  await push.clearBadge()
  expect(service.setBadgeCountAsync).toHaveBeenCalledTimes(times)
})
