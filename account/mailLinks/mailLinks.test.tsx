import { fireEvent, screen } from '@testing-library/react-native'

import { installFakeNetwork } from '../../foundation/graphql/fakeNetwork'
import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { signOut } from '../../foundation/identity/identityService'
import { globalModalsState } from '../../foundation/modals/modalState'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { FirebaseCustomEmailHandlersScreen } from './FirebaseCustomEmailHandlersScreen'

let codes = 0

/** Opens the link of a mail, which is on its way from the identity service. */
async function follow(
  mode: string,
  requestType: Parameters<ReturnType<typeof installFakeNetwork>['identity']['mail']>[1]['requestType'],
  { continueUrl = '', person = {}, answers = {} } = {},
) {
  const { identity } = installFakeNetwork()
  await signOut()
  const code = `code-${++codes}`
  identity.mail(code, { requestType, email: 'old@quillmere.test', newEmail: 'new@quillmere.test' })
  const requestLogout = jest.fn(async () => {})
  const query = new URLSearchParams({ mode, oobCode: code, ...(continueUrl && { continueUrl }) })
  const link = `/settings/auth?${query}`
  const page = await renderScreen(<FirebaseCustomEmailHandlersScreen />, {
    path: link,
    person,
    answers,
    identity: { requestLogout },
  })
  await wait()
  return { ...page, identity, requestLogout, link }
}

test.each([
  ['', '/'],
  ['http://localhost:8002/settings', '/settings'],
  ['https://evil.test/settings', '/'],
])('a verified address leads on by itself: "%s" to %s', async (continueUrl, target) => {
  const { path } = await follow('verifyEmail', 'VERIFY_EMAIL', { continueUrl })
  expect(screen.getByText('You Successfully Verified your Email')).toBeVisible()
  await wait(4000)
  expect(path()).toMatch('/settings/auth')
  await wait(2000)
  expect(path()).toBe(target)
})

test('a link that was used up offers another one', async () => {
  const { link } = await follow('verifyEmail', 'VERIFY_EMAIL')
  const oldCode = new URL(link, 'http://x').searchParams.get('oobCode')!
  await renderScreen(<FirebaseCustomEmailHandlersScreen />, {
    path: link.replace(oldCode, 'elsewhere'),
    person: { isAnonymous: true },
  })
  await wait()
  expect(screen.getByText(/^Code is invalid or expired/)).toBeVisible()
  await press('Verify Email Button')
  expect(globalModalsState.getState().loginRequiredOpen).toBeTruthy()
})

test('a new password is typed twice alike, and long enough', async () => {
  const { identity, path } = await follow('resetPassword', 'PASSWORD_RESET')
  const type = (first: string, second: string) => {
    fireEvent.changeText(screen.getByLabelText('New Password'), first)
    fireEvent.changeText(screen.getByLabelText('Confirm Password'), second)
  }
  type('endings', 'ending')
  await press('Submit change password')
  expect(screen.getByText('Double check that your password matches.')).toBeVisible()
  expect(identity.countOf('accounts:resetPassword')).toBe(0)

  type('end', 'end')
  await press('Submit change password')
  expect(screen.getByText(/your password is too weak/)).toBeVisible()

  type('endings', 'endings')
  await press('Submit change password')
  expect(screen.getByText('You Successfully Reset Your Password')).toBeVisible()
  await wait(3000)
  expect(path()).toBe('/')
})

test('a changed address reaches the service at the second try, and signs out once', async () => {
  const { answer, sent, identity, requestLogout, path } = await follow(
    'verifyAndChangeEmail',
    'VERIFY_AND_CHANGE_EMAIL',
  )
  await answer('VerifyAndChangeEmail', new Error('No connection'))
  expect(screen.getByText(NO_ANSWER)).toBeVisible()
  await press('Try again')
  await answer('VerifyAndChangeEmail', { verifyAndChangeEmail: { success: true } })
  expect(identity.countOf('accounts:update')).toBe(1)
  expect(sent('VerifyAndChangeEmail').at(-1)).toEqual({
    email: 'new@quillmere.test',
    previousEmail: 'old@quillmere.test',
  })

  await press('Start New Game')
  expect(path()).toBe('/signin')
  await wait(6000)
  expect(requestLogout).toHaveBeenCalledTimes(1)
})
