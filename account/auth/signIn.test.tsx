import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'

import { globalModalsState } from '../../foundation/modals/modalState'
import { RedirectsScreen } from '../../foundation/paths/RedirectsScreen'
import { saveNow } from '../../foundation/saving/autosave'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { CreateAccountScreen } from './CreateAccountScreen'
import { ForgotPassword } from './ForgotPassword'
import { SignIn } from './SignIn'

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)

const openAsGuest = (loginRegister: jest.Mock, answers = {}) =>
  renderScreen(<SignIn />, {
    path: '/signin?redirect=/settings',
    person: { isAnonymous: true },
    identity: { loginRegister },
    pages: { 'create-account': CreateAccountScreen },
    answers,
  })

test('a person corrects the password, and reaches the page that asked for the sign-in', async () => {
  const loginRegister = jest.fn(async ({ password }: { password?: string }) =>
    password === 'storyteller' ? null : 'Incorrect password. Please try again.',
  )
  const { become, path, events } = await openAsGuest(loginRegister)
  type('Email', 'ann@quillmere.test')
  type('Password', 'story')
  fireEvent(screen.getByLabelText('Password'), 'submitEditing')
  expect(await screen.findByText('Incorrect password. Please try again.')).toBeVisible()

  type('Password', 'storyteller')
  expect(screen.queryByText('Incorrect password. Please try again.')).toBeNull()
  await press('Sign in')
  await become({ isAnonymous: false })
  expect(path()).toBe('/settings')
  expect(events()).toEqual(['login_email_error_quillmere', 'account_email_logged_in'])
})

test('whoever has gone on while the sign-in ran stays there, and arrives on the way back', async () => {
  let signIn = (_refusal: null) => {}
  const { become, path } = await openAsGuest(jest.fn(() => new Promise((resolve) => (signIn = resolve))))
  await press('Sign in with Google')
  await press('Forgot password')
  signIn(null)
  await become({ isAnonymous: false })
  expect(path()).toBe('/forgot-password')
  act(() => router.back())
  await wait()
  expect(path()).toBe('/settings')
})

test('only one sign-in runs at a time, whichever way', async () => {
  const loginRegister = jest.fn(() => new Promise(() => {}))
  await openAsGuest(loginRegister)
  await press('Sign in with Google')
  await press('Sign in with Apple')
  fireEvent(screen.getByLabelText('Password'), 'submitEditing')
  expect(loginRegister.mock.calls).toEqual([[{ method: 'google', option: 'login' }]])
})

test('an account takes the accepted terms, and mail from us only a ticked box', async () => {
  const loginRegister = jest.fn(async () => null)
  const { sent, path } = await openAsGuest(loginRegister, {
    CreateAccountOptIn: () => {
      throw new Error('No connection')
    },
  })
  await press('Create account')
  type('Email', 'ann@quillmere.test')
  type('Password', 'storyteller')
  await press('Create account')
  expect(screen.getByText('Please accept the Terms of Service')).toBeVisible()
  expect(loginRegister).not.toHaveBeenCalled()
  await press('Agree Terms of Service: off')
  expect(screen.queryByText('Please accept the Terms of Service')).toBeNull()

  await press('Receive game updates: on')
  await press('Sign in with Google')
  expect(sent('CreateAccountOptIn')).toHaveLength(0)
  expect(path()).toBe('/settings')
})

test('an account comes about though the newsletter fails', async () => {
  const loginRegister = jest.fn(async () => null)
  const { answer, path } = await openAsGuest(loginRegister)
  await press('Create account')
  type('Email', 'ann@quillmere.test ')
  type('Password', 'storyteller')
  await press('Agree Terms of Service: off')
  await press('Create account')
  await answer('CreateAccountOptIn', new Error('No connection'))
  await wait()
  expect(loginRegister).toHaveBeenCalledWith({
    method: 'email',
    option: 'register',
    email: 'ann@quillmere.test',
    password: 'storyteller',
  })
  expect(path()).toBe('/settings')
})

test('a guest is asked about what is not saved yet before the app begins anew with an account', async () => {
  const loginRegister = jest.fn(async () => null)
  const { client } = await openAsGuest(loginRegister)
  const question = () => globalModalsState.getState().dialogState
  void saveNow(client, 'letter', { text: 'Dear' }, { save: () => new Promise(() => {}), refusal: null })
  await press('Create account')
  type('Email', 'ann@quillmere.test')
  type('Password', 'storyteller')
  await press('Agree Terms of Service: off')
  await press('Receive game updates: on')
  await press('Create account')
  await wait(5000)
  expect(question()?.description).toBe("Your latest changes aren't saved yet. Create account all the same?")
  await act(async () => question()?.onCancel?.())
  expect(loginRegister).not.toHaveBeenCalled()

  await press('Create account')
  await wait(5000)
  await act(async () => question()?.onAccept?.())
  expect(loginRegister).toHaveBeenCalledTimes(1)
})

test('an old link to this page leads who is signed in home, and is told once', async () => {
  const { path, events } = await renderScreen(<RedirectsScreen />, {
    path: '/main/loginRegister',
    pages: { signin: SignIn },
  })
  await wait()
  expect(path()).toBe('/')
  expect(events()).toEqual(['redirect'])
})

test('whoever opens the app with a forgotten password finds the sign-in from there', async () => {
  const { path } = await renderScreen(<ForgotPassword />, { path: '/forgot-password', width: 1024 })
  await press('Back to Sign In')
  expect(path()).toBe('/signin')
})
