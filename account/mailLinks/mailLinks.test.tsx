import { act, fireEvent, screen } from '@testing-library/react-native'

import { installFakeNetwork } from '../../foundation/graphql/fakeNetwork'
import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { sessionTransferSignIn, signOut } from '../../foundation/identity/identityService'
import { globalModalsState } from '../../foundation/modals/modalState'
import { saveNow } from '../../foundation/saving/autosave'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { FirebaseCustomEmailHandlersScreen } from './FirebaseCustomEmailHandlersScreen'

let codes = 0

/** Opens the link of a mail, which is on its way from the identity service. */
async function follow(
  mode: string,
  requestType: Parameters<ReturnType<typeof installFakeNetwork>['identity']['mail']>[1]['requestType'],
  { continueUrl = '', person = {}, answers = {}, signedInAs = '', losing = '', refusing = '' } = {},
) {
  const { identity } = installFakeNetwork()
  await signOut()
  if (signedInAs) {
    identity.add({ localId: 'someone', email: signedInAs })
    await sessionTransferSignIn('someone')
  }
  const code = `code-${++codes}`
  identity.mail(code, { requestType, email: 'old@quillmere.test', newEmail: 'new@quillmere.test' })
  if (losing) identity.lose(losing, 'done')
  if (refusing) identity.refuse(refusing, 'TOO_MANY_ATTEMPTS_TRY_LATER')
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
  await press('Submit change password')
  expect(screen.getByText(/^Insecure password/)).toBeVisible()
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
    { signedInAs: 'old@quillmere.test' },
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

test('who signs in again after a change of address is asked once about what is not saved', async () => {
  const { answer, client, requestLogout, path, link } = await follow(
    'verifyAndChangeEmail',
    'VERIFY_AND_CHANGE_EMAIL',
    { signedInAs: 'old@quillmere.test' },
  )
  const save = async () => {
    await new Promise((resolve) => setTimeout(resolve, 1000))
    return { outcome: 'refused', message: 'No ink' } as const
  }
  void saveNow(client, 'letter', { text: 'Dear' }, { save, refusal: null })
  await answer('VerifyAndChangeEmail', { verifyAndChangeEmail: { success: true } })
  await press('Start New Game')
  await press('Start New Game')
  expect(path()).toBe(link)
  await wait(1000)
  const { dialogState: question } = globalModalsState.getState()
  await act(async () => question!.onCancel!())
  globalModalsState.setState({ dialogState: null })

  await wait(6000)
  expect(globalModalsState.getState().dialogState).toBeNull()
  expect([path(), requestLogout.mock.calls]).toEqual([link, []])
})

test('a changed address signs out nobody but its owner', async () => {
  const { answer, requestLogout, path } = await follow('verifyAndChangeEmail', 'VERIFY_AND_CHANGE_EMAIL', {
    signedInAs: 'guest@quillmere.test',
  })
  await answer('VerifyAndChangeEmail', { verifyAndChangeEmail: { success: true } })
  await wait(6000)
  expect(path()).toMatch('/settings/auth')
  await press('Start New Game')
  expect(path()).toBe('/signin')
  expect(requestLogout).not.toHaveBeenCalled()
})

describe('where the answer to a good code gets lost', () => {
  test.each([
    ['verifyEmail', 'VERIFY_EMAIL', 'You Successfully Verified your Email'],
    ['recoverEmail', 'RECOVER_EMAIL', 'We have Successfully Recovered Your Email'],
  ] as const)('%s has worked if the code is used up by the next try', async (mode, requestType, success) => {
    const { identity } = await follow(mode, requestType, { losing: 'accounts:update' })
    expect(screen.getByText(NO_ANSWER)).toBeVisible()
    await press('Try again')
    expect(screen.getByText(success)).toBeVisible()
    expect(identity.countOf('accounts:sendOobCode')).toBe(mode === 'recoverEmail' ? 1 : 0)
  })

  test('a new password is the one that was typed then', async () => {
    const { identity } = await follow('resetPassword', 'PASSWORD_RESET')
    const submit = async (password: string) => {
      fireEvent.changeText(screen.getByLabelText('New Password'), password)
      fireEvent.changeText(screen.getByLabelText('Confirm Password'), password)
      await press('Submit change password')
    }
    await submit('end')
    identity.lose('accounts:resetPassword', 'done')
    await submit('endings')
    expect(screen.getByText(NO_ANSWER)).toBeVisible()
    await submit('beginnings')
    expect(screen.getByText(/^Code may be invalid/)).toBeVisible()
    await submit('endings')
    expect(screen.getByText('You Successfully Reset Your Password')).toBeVisible()
  })
})

test('too many tries are no fault of the code', async () => {
  const { identity } = await follow('verifyEmail', 'VERIFY_EMAIL', { refusing: 'accounts:update' })
  expect(screen.getByText(/^Unusual behavior detected/)).toBeVisible()
  identity.refuse('accounts:update')
  await press('Try again')
  expect(screen.getByText('You Successfully Verified your Email')).toBeVisible()
})

test('a code may be any word', async () => {
  await renderScreen(<FirebaseCustomEmailHandlersScreen />, {
    path: '/settings/auth?mode=verifyEmail&oobCode=constructor',
  })
  await wait()
  expect(screen.getByText(/^Code is invalid or expired/)).toBeVisible()
})
