import { fireEvent, screen } from '@testing-library/react-native'

import { press, renderScreen } from '../foundation/testing/renderScreen'
import { CreateAccountScreen } from './CreateAccountScreen'
import { SignIn } from './SignIn'

test('a person corrects the password, and reaches the page that asked for the account', async () => {
  const loginRegister = jest.fn(async ({ password }: { password?: string }) =>
    password === 'storyteller' ? null : 'Incorrect password. Please try again.',
  )
  const { become, path } = await renderScreen(<SignIn />, {
    path: '/signin?redirect=/settings',
    person: { isAnonymous: true },
    identity: { loginRegister },
    pages: { 'create-account': CreateAccountScreen },
  })
  await press('Create account')

  fireEvent.changeText(screen.getByLabelText('Email'), 'ann@quillmere.test')
  fireEvent.changeText(screen.getByLabelText('Password'), 'story')
  fireEvent(screen.getByLabelText('Password'), 'submitEditing')
  expect(await screen.findByText('Incorrect password. Please try again.')).toBeVisible()

  fireEvent.changeText(screen.getByLabelText('Password'), 'storyteller')
  expect(screen.queryByText('Incorrect password. Please try again.')).toBeNull()
  fireEvent(screen.getByLabelText('Password'), 'submitEditing')
  await become({ isAnonymous: false })
  expect(path()).toBe('/settings')
  expect(loginRegister).toHaveBeenLastCalledWith({
    method: 'email',
    option: 'register',
    email: 'ann@quillmere.test',
    password: 'storyteller',
  })
})
