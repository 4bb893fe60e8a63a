import { fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { DialogModal } from '../foundation/modals/DialogModal'
import { globalModalsState } from '../foundation/modals/modalState'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
import type { Answers } from '../foundation/testing/scriptedService'
import { resizeWindow } from '../kit/testing/renderWithKit'
import { useToastStore } from '../kit/toasts/toastStore'
import { ProfileScreen } from './ProfileScreen'
import { ReportUserModal } from './relations/ReportUserModal'

const wren = {
  id: 'wren',
  username: 'wren',
  followersCount: 1234,
  profile: { id: 'profile-wren', title: 'wren', description: 'Trains.' },
}
const settings = { contentRatingPreference: 'Teen', safeSearch: true }

/** Somebody's profile, opened from another page. */
async function visit(facts: object = {}, answers: Answers = {}, path = '/profile/wren', width = 390) {
  const app = await renderScreen(
    <>
      <ProfileScreen />
      <DialogModal />
      <ReportUserModal />
    </>,
    {
      path,
      width,
      settings,
      answers: {
        ProfileScreenGetUser: () => ({ user: { ...wren, ...facts } }),
        GetSearchDataDayCache: () => ({ searchDayCache: [] }),
        ...answers,
      },
    },
  )
  return { ...app, toastText: () => useToastStore.getState().current?.title }
}

beforeEach(() => jest.useFakeTimers())

test("a profile that lacks its title lists its own person's stories", async () => {
  const { sent, path } = await visit({ profile: { id: 'profile-wren', title: null } })
  await wait(1000)
  expect(sent('GetSearchDataDayCache')).toMatchObject([{ input: { username: 'wren' } }])
  await press('1234 followers')
  await press('See all')
  expect(path()).toBe('/profile/wren/social?state=followers')
})

test('somebody who edits their profile goes on typing when they turn the tablet', async () => {
  await visit({ isCurrentUser: true }, {}, '/profile/wren', 800)
  await wait(1000)
  await press('Edit Profile')
  fireEvent.changeText(screen.getByLabelText('Bio'), 'Night trains.')
  resizeWindow(1280)
  await wait(1000)
  expect(screen.getByLabelText('Bio').props.value).toBe('Night trains.')
})

test('a refused follow goes back, and says why', async () => {
  const { answer, toastText } = await visit()
  await press('Follow')
  expect(screen.getByLabelText('Unfollow')).toBeTruthy()
  // A second press before the answer does nothing.
  await press('Unfollow')
  await answer('ProfileFollowButtonFollow', { followUser: { success: false, message: 'Not today' } })
  expect(screen.getByLabelText('Follow')).toBeTruthy()
  expect(toastText()).toBe('Error following: Not today')
})

test.each([
  ['Add Friend', [false, false], 'ProfileFriendButtonAddFriend', { targetUserId: 'wren' }, 'Cancel Request'],
  [
    'Cancel Request',
    [false, true],
    'ProfileFriendButtonCancelRequest',
    { targetUserId: 'wren' },
    'Add Friend',
  ],
  [
    'Confirm Request',
    [true, false],
    'ProfileFriendButtonConfirmRequest',
    { sourceUserId: 'wren' },
    'Remove Friend',
  ],
])('"%s" is the step after %j', async (label, [theirs, mine], operation, variables, next) => {
  const { sent } = await visit({ isFriendedCurrentUser: theirs, isFriendedByCurrentUser: mine })
  await press(label)
  expect(sent(operation)).toEqual([variables])
  expect(screen.getByLabelText(next)).toBeTruthy()
})

test('a friend is removed after a question, and their list of friends asked for anew', async () => {
  const { sent } = await visit(
    { isFriendedCurrentUser: true, isFriendedByCurrentUser: true },
    {
      ProfileFriendButtonUnfriend: () => ({
        unfriendUser: {
          success: true,
          user: { id: 'wren', isFriendedCurrentUser: false, isFriendedByCurrentUser: false },
        },
      }),
    },
  )
  await press('Remove Friend')
  expect(screen.getByText('Are you sure you want to unfriend wren?')).toBeTruthy()
  expect(sent('ProfileFriendButtonUnfriend')).toEqual([])
  const asked = sent('ProfileScreenGetUser').length
  // The dialog's title says the same.
  fireEvent.press(screen.getAllByText('Unfriend').at(-1)!)
  await wait()
  expect(sent('ProfileScreenGetUser')).toHaveLength(asked + 1)
})

const blocking = {
  ReportUserModalBlockUser: () => ({
    blockUser: { success: true, targetUser: { id: 'wren', isBlockedByCurrentUser: true } },
  }),
}

test('a report that fails keeps its text over the blocked profile, and can be sent again', async () => {
  let isAccepted = false
  const { sent, path, toastText } = await visit(
    {},
    {
      ...blocking,
      ReportContentHookReportContent: () => ({
        reportContent: { success: isAccepted, message: 'Try later' },
      }),
    },
  )
  await press('Profile actions menu')
  await press('Report')
  await wait(1000)
  fireEvent.changeText(screen.getByLabelText('Provide more details'), 'Counts everything.')
  await press('Block user: off')
  await press('Submit')
  expect(toastText()).toContain('Try later')
  expect(screen.queryByLabelText('Follow')).toBeNull()
  expect(screen.getByDisplayValue('Counts everything.')).toBeTruthy()
  expect(path()).toBe('/profile/wren')

  isAccepted = true
  await press('Submit')
  expect(sent('ReportContentHookReportContent').at(-1)).toMatchObject({
    input: { contentType: 'user', contentPublicId: 'wren', notes: 'Counts everything.' },
  })
  expect(path()).toBe('/')
})

test('a late answer leaves the next report open, with its text', async () => {
  const { answer } = await visit()
  const openReport = async () => {
    await press('Profile actions menu')
    await press('Report')
    await wait(1000)
  }
  const write = (text: string) => fireEvent.changeText(screen.getByLabelText('Provide more details'), text)
  await openReport()
  write('Counts everything.')
  await press('Submit')
  await press('CANCEL')
  await openReport()
  write('Counts me.')
  await answer('ReportContentHookReportContent', { reportContent: {} })
  expect(screen.getByDisplayValue('Counts me.')).toBeTruthy()
  expect(globalModalsState.getState().reportUserModalState).not.toBeNull()
})

test('somebody blocked is shown again once they are unblocked', async () => {
  await visit(
    { isBlockedByCurrentUser: true },
    {
      ProfileBlockedModalUnblockUser: () => ({
        unblockUser: { success: true, targetUser: { id: 'wren', isBlockedByCurrentUser: false } },
      }),
    },
  )
  expect(screen.queryByText('1234 followers')).toBeNull()
  await press('UNBLOCK')
  await wait(1000)
  expect(screen.getByText('1234 followers')).toBeTruthy()
})

test('a name that nobody has, and a lost connection, each say so', async () => {
  const answers: Answers = { ProfileScreenGetUser: () => ({ user: null }) }
  const { answers: script } = await visit({}, answers)
  expect(screen.getByText('Nobody here is called wren')).toBeTruthy()

  script.ProfileScreenGetUser = () => {
    throw new TypeError('Failed to fetch')
  }
  await press('Try again')
  expect(screen.getByText("This profile couldn't be loaded")).toBeTruthy()
  script.ProfileScreenGetUser = () => ({ user: wren })
  await press('Try again')
  await wait(1000)
  expect(screen.getByText('1234 followers')).toBeTruthy()
})

test.each([
  ['/profile/50%25%20off', '50% off'],
  ['/profile/onion%2Fdome', 'onion/dome'],
  ['/profile/50%', '50%'],
])('%s is about "%s"', async (path, username) => {
  const { sent } = await visit({}, {}, path)
  expect(sent('ProfileScreenGetUser')[0]).toEqual({ username })
})

test.each(['/profile/50%25%20off', '/profile?username=50%25+off'])(
  'whoever has no account is asked to sign in at %s, and led back there',
  async (path) => {
    const SignIn = () => <Text>{useRouteParams<'redirect'>().redirect}</Text>
    await renderScreen(<ProfileScreen />, {
      path,
      pages: { signin: SignIn },
      person: { isAnonymous: true },
      settings,
      answers: { ProfileScreenGetUser: () => ({ user: wren }) },
    })
    expect(screen.getByText(path)).toBeTruthy()
  },
)
