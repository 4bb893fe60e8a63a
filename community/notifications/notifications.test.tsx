/*
 * Renders the bell's menu, the notifications page and the part that acts by itself against made-up
 * answers, and checks what is shown, sent and opened. Records come from `told` and are served by
 * `remembering`, where marking as seen changes the very records that later lists are read from.
 * The push module is mocked, so tests fetch the listeners handed to it and call them as the device
 * would. Time is faked, which lets the half-minute pauses pass by `wait`.
 */
import { act, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useEffect, useReducer } from 'react'
import type { ReactNode } from 'react'
import { Linking } from 'react-native'

import { DialogModal } from '../../foundation/modals/DialogModal'
import { globalModalsState } from '../../foundation/modals/modalState'
import { openDialog } from '../../foundation/modals/useModalState'
import { Index } from '../../foundation/paths/Index'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { useToastStore } from '../../kit/toasts/toastStore'
import { NotificationsScreen } from '../NotificationsScreen'
import { Notifications } from './Notifications'
import { NotificationsMenu } from './NotificationsMenu'
import type { NotificationDetails } from './notificationRecord'
import { push } from './push'
import type { PushMessage } from './pushMessage'

// Permission is refused unless a test grants it, and there is no launch message by default. The
// three subscribing calls must hand back a function, because the hook calls it when it cleans up.
jest.mock('./push', () => {
  const nothing = () => () => {}
  return {
    push: {
      clearBadge: jest.fn(async () => true),
      requestPermission: jest.fn(async () => false),
      getToken: jest.fn(async () => 'token'),
      onNewToken: jest.fn(nothing),
      onMessage: jest.fn(nothing),
      onOpened: jest.fn(nothing),
      takeLaunchMessage: jest.fn(),
    },
  }
})

/**
 * Takes fractions as well: 0.01 days are 864,000 ms, so `ago(0.01)` lies 14.4 minutes back.
 */
const ago = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString()

/**
 * Gives each record its id and its age. The first is 14.4 minutes old and the second 28.8, so
 * records told in order are already newest first.
 */
let made = 0
/**
 * Both spreads come last, so `facts` can replace the type or the creation time, and `details` can
 * replace the title.
 */
function told(title: string, facts: object = {}, details: NotificationDetails = {}) {
  const id = `notification-${++made}`
  return { id, type: 'simple', createdAt: ago(made / 100), details: { title, ...details }, ...facts }
}

/** A service that remembers what was seen, as the real one does. */
function remembering(records: ReturnType<typeof told>[]) {
  // The variable may hold one id or a list of them, and `includes` works on both: equal strings
  // contain each other.
  const see = ({ ids }: { ids: string | string[] }) => {
    const seen = records.filter(({ id }) => ids.includes(id))
    // Changed in place, so that the next list leaves the record out of the new ones. What goes out
    // are copies, which keeps later changes here from reaching objects the client already holds.
    for (const record of seen) Object.assign(record, { seenAt: ago(0) })
    return { notificationsSeen: { success: true, notifications: seen.map((record) => ({ ...record })) } }
  }
  // One handler is enough for three queries, since each of them sends the type it wants as a
  // variable.
  const list = ({ type }: { type: string }) => ({
    notifications: records.filter((record) => record.type === type).map((record) => ({ ...record })),
  })
  return {
    SimpleNotifications: list,
    PopupNotifications: list,
    RedirectNotifications: list,
    SawSimpleNotifications: see,
    SawSimpleNotificationsScreen: see,
    SawPopupNotification: see,
    SawRedirectNotification: see,
  }
}

// Starting the count afresh keeps ids and ages the same whichever tests ran before.
beforeEach(() => {
  made = 0
  jest.useFakeTimers()
})

// "First" is told last and is therefore the oldest, but its sort of 1 puts it ahead of those
// without one. Between the other two the newer wins, so the bell's two places go to "First" and
// "Second".
test('the bell marks what it shows as read, and brings the next', async () => {
  await renderScreen(<NotificationsMenu />, {
    answers: remembering([told('Second'), told('Third'), told('First', {}, { sort: 1 })]),
  })
  await press('Notifications')
  expect(screen.getByText('First')).toBeTruthy()
  expect(screen.getByText('Second')).toBeTruthy()
  expect(screen.queryByText('Third')).toBeNull()

  // "Third" wasn't on show and so stays unseen, which is why it can move up now.
  await press('Mark all as read')
  expect(screen.getByText('Third')).toBeTruthy()
  expect(screen.queryByText('First')).toBeNull()
})

// The three records fall into one group each: unseen, seen and two days old, seen and eight days
// old. "Fresh" is reported as seen on arrival, yet its heading must remain.
test('the page groups by age, and leaves what it has just marked as seen where it stands', async () => {
  const { sent, answer } = await renderScreen(<NotificationsScreen />, {
    path: '/notifications',
    answers: remembering([
      told('Fresh'),
      told('Lately', { seenAt: ago(1), createdAt: ago(2) }),
      told('Once', { seenAt: ago(1), createdAt: ago(8) }),
    ]),
  })
  // Compared with `arrayContaining` below, so neither the order nor further headings on the page
  // matter.
  const headings = () => screen.getAllByRole('heading').map(({ props }) => props.children)
  expect(sent('SawSimpleNotificationsScreen')).toHaveLength(1)
  expect(headings()).toEqual(expect.arrayContaining(['new', 'recent', 'Older']))

  // A notification that arrives live while the page is in front is reported too, in a second
  // request of its own.
  await answer('SimpleNotificationAdded', { simpleNotificationAdded: told('Just now') })
  expect(screen.getByText('Just now')).toBeTruthy()
  expect(sent('SawSimpleNotificationsScreen')).toHaveLength(2)
})

// The page stays mounted under the one pushed over it, so being rendered isn't enough to count as
// seen. The number of reports must stay at one until the way back, and then become two.
test('what comes while another page lies on top stays new until the page is in front again', async () => {
  const { sent, answer } = await renderScreen(<NotificationsScreen />, {
    path: '/notifications',
    answers: remembering([told('Fresh')]),
  })
  act(() => router.push('/rewards'))
  await answer('SimpleNotificationAdded', { simpleNotificationAdded: told('Meanwhile') })
  expect(sent('SawSimpleNotificationsScreen')).toHaveLength(1)
  act(() => router.back())
  await wait()
  expect(sent('SawSimpleNotificationsScreen')).toHaveLength(2)
})

// With no list held, a live notification has nothing to be added to. It can appear here only
// because its arrival makes the hook ask for the whole list again.
test('a list that got lost is asked for again: by the bell when it opens, by the page, and with live news', async () => {
  const lost = () => {
    throw new TypeError('Failed to fetch')
  }
  const request = told('A friend request')
  const bell = await renderScreen(<NotificationsMenu />, { answers: { SimpleNotifications: lost } })
  await press('Notifications')
  screen.getByText("Your notifications couldn't be loaded")
  // Replaced while the menu is open, so the failed request stays failed and the next one succeeds.
  bell.answers.SimpleNotifications = remembering([request]).SimpleNotifications
  await bell.answer('SimpleNotificationAdded', { simpleNotificationAdded: request })
  screen.getByText('A friend request')
})

// Unlike the bell, the page has a button for asking again.
test('the page of notifications offers another try when they get lost', async () => {
  const lost = () => {
    throw new TypeError('Failed to fetch')
  }
  const { answers } = await renderScreen(<NotificationsScreen />, {
    path: '/notifications',
    answers: { SimpleNotifications: lost },
  })
  // Fills the same object that the rendered screen is answered from; a new object wouldn't reach
  // it.
  Object.assign(answers, remembering([told('Fresh')]))
  await press('Try again')
  screen.getByText('Fresh')
})

// Each row holds a name, the details, the path expected after the press and the title of the
// toast, if any. A setting without a value isn't followed even to its path, and `buttonConfirm`
// counts for nothing on a simple notification.
test.each<[string, NotificationDetails, string, string | undefined]>([
  ['leads to a page', { onPress: { type: 'internalLink', path: '/rewards' } }, '/rewards', undefined],
  [
    'changes a setting',
    { onPress: { type: 'settings', setting: 'accessibleTextSize', value: 'big', confirmationMessage: '' } },
    '/notifications',
    'Settings updated',
  ],
  [
    'needs a value for a setting',
    { onPress: { type: 'settings', setting: 'accessibleTextSize', path: '/rewards' } },
    '/notifications',
    undefined,
  ],
  [
    "doesn't take a popup's action",
    { buttonConfirm: { type: 'internalLink', path: '/rewards' } },
    '/notifications',
    undefined,
  ],
])('a press %s', async (_, details, path, toast) => {
  // Starts on the notifications page, so a row that expects "/notifications" says that the press
  // led nowhere.
  const { path: where } = await renderScreen(<NotificationsScreen />, {
    path: '/notifications',
    answers: {
      ...remembering([told('Press me', {}, details)]),
      PressedSimpleNotification: () => ({ notificationPressed: { success: true } }),
      useSettingsSaveSettings: () => ({ saveSettings: { success: true } }),
    },
  })
  await press('Press me')
  expect(where()).toBe(path)
  expect(useToastStore.getState().current?.title).toBe(toast)
})

// The order is the two redirects at 0 and 30 seconds, then the popup at 60. A popup takes its turn
// in the same queue and doesn't appear beside a redirect.
test('what comes by itself comes one at a time, half a minute apart', async () => {
  // Records the addresses in place of opening them, and resolves as a successful opening does.
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  const { sent } = await renderScreen(<Notifications />, {
    answers: remembering([
      told('', { type: 'redirect' }, { action: { type: 'externalLink', url: 'https://one.test' } }),
      told('', { type: 'redirect' }, { action: { type: 'externalLink', url: 'https://two.test' } }),
      told(
        'Longer memories',
        { type: 'popup' },
        { buttonCancelLabel: 'Later', buttonConfirm: { type: 'internalLink', label: null } },
      ),
    ]),
  })
  expect(openURL.mock.calls).toEqual([['https://one.test']])
  expect(sent('SawRedirectNotification')).toHaveLength(1)

  await wait(30_000)
  expect(openURL.mock.calls).toEqual([['https://one.test'], ['https://two.test']])
  expect(screen.queryByText('Longer memories')).toBeNull()

  await wait(30_000)
  expect(screen.getByText('Longer memories')).toBeTruthy()
  await press('Later')
  // Two more intervals pass, enough for the popup to return if dismissing it hadn't counted as
  // seen.
  await wait(60_000)
  expect(sent('SawPopupNotification')).toHaveLength(1)
})

// Saving has no handler among the answers, so each request waits until the test answers it, once
// with success and once with a failure.
test('a setting that comes by itself changes without a word, unless that fails', async () => {
  // `as const` keeps the type at the literal "settings", without which the object wouldn't fit
  // `NotificationAction`.
  const action = { type: 'settings', setting: 'accessibleTextSize', value: 'big', path: '/rewards' } as const
  const { path, answer, toast } = await renderScreen(<Notifications />, {
    answers: remembering([
      told('', { type: 'redirect' }, { action }),
      told('', { type: 'redirect' }, { action }),
    ]),
  })
  await answer('useSettingsSaveSettings', { saveSettings: { success: true } })
  // The action names "/rewards", but one that comes by itself changes the setting and stays where
  // it is.
  expect([path(), toast()]).toEqual(['/', undefined])
  await wait(30_000)
  await answer('useSettingsSaveSettings', { saveSettings: { success: false, message: 'Not now' } })
  expect(toast()?.title).toContain('Not now')
})

describe('push messages', () => {
  // Every message has the same id, which matters only beside a launch message: an opened one with
  // an equal id is taken for the same and not followed twice.
  const message = (data: PushMessage['data']): PushMessage => ({ id: 'message', title: null, data })
  /** As at a start: the router stands before what is around the pages, and the first page leads on to home. */
  function Layout({ children }: { children: ReactNode }) {
    // False for the first render and true from then on, because the reducer ignores what it is
    // given. `Notifications` and the pages therefore mount after the layout itself.
    const [isOpen, openGate] = useReducer(() => true, false)
    useEffect(() => openGate(), [])
    return (
      <>
        {isOpen && <Notifications />}
        <DialogModal />
        {isOpen && children}
      </>
    )
  }
  const open = () =>
    renderScreen(<></>, { answers: remembering([]), layout: Layout, pages: { index: Index } })

  test('the one that launched the app is reported and followed', async () => {
    // Given out once; a second call gets undefined, as with the real one.
    jest.mocked(push.takeLaunchMessage).mockReturnValueOnce(message({ screen: '/rewards' }))
    const { path, sent } = await open()
    expect(path()).toBe('/rewards')
    // The message has neither a title nor a key, so "unknown" is what gets reported.
    expect(sent('EventHookSendEventNative')).toMatchObject([
      { input: { eventName: 'push_notification_opened', metadata: { title: 'unknown' } } },
    ])
  })

  test('one that is opened later leads to its page, and nothing stays open above that', async () => {
    const { path } = await open()
    await act(async () => openDialog({ title: 'Empty the trash?' }))
    // The mock remembers subscriptions from earlier renders too, and the last call belongs to the
    // one mounted now.
    const [listener] = jest.mocked(push.onOpened).mock.lastCall!
    await act(async () => listener(message({ screen: '/rewards' })))
    expect(path()).toBe('/rewards')
    expect(globalModalsState.getState().dialogState).toBeNull()
  })

  test('a device is registered only with permission, and again with each new token', async () => {
    const { sent } = await open()
    expect(sent('NotificationsAddDeviceToken')).toEqual([])

    jest.mocked(push.requestPermission).mockResolvedValueOnce(true)
    // Permission is asked for once per mount, so granting it takes a second rendering. The refused
    // one never got as far as listening for new tokens.
    const allowed = await open()
    const [renew] = jest.mocked(push.onNewToken).mock.lastCall!
    await act(async () => renew('another'))
    expect(allowed.sent('NotificationsAddDeviceToken')).toMatchObject([
      { token: 'token', platform: 'ios' },
      { token: 'another', platform: 'ios' },
    ])
  })
})
