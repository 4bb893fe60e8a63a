import { fireEvent, screen } from '@testing-library/react-native'
import { Slot, usePathname } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'
import { Text } from 'react-native'

import { config, TamaguiProvider } from '../kit'
import { CreateAccountScreen } from './CreateAccountScreen'
import { SignIn } from './SignIn'

const mockIdentity = { isAnonymous: true }
const mockLoginRegister = jest.fn(async ({ password }: { password: string }) => {
  if (password !== 'storyteller') return 'Incorrect password. Please try again.'
  mockIdentity.isAnonymous = false
  return null
})
jest.mock('../foundation/identity/AuthContext', () => ({
  useAuthContext: () => ({ firebaseUser: { ...mockIdentity }, loginRegister: mockLoginRegister }),
}))

const Layout = () => (
  <TamaguiProvider config={config} defaultTheme="dark">
    <Slot />
  </TamaguiProvider>
)
const Page = () => <Text>{usePathname()}</Text>

test('a person corrects the password, and reaches the page that asked for the account', async () => {
  const pages = { _layout: Layout, signin: SignIn, 'create-account': CreateAccountScreen, settings: Page }
  renderRouter(pages, { initialUrl: '/signin?redirect=/settings' })
  fireEvent.press(screen.getByText('Create account'))

  fireEvent.changeText(screen.getByLabelText('Email'), 'ann@quillmere.test')
  fireEvent.changeText(screen.getByLabelText('Password'), 'story')
  fireEvent(screen.getByLabelText('Password'), 'submitEditing')
  expect(await screen.findByText('Incorrect password. Please try again.')).toBeVisible()

  fireEvent.changeText(screen.getByLabelText('Password'), 'storyteller')
  expect(screen.queryByText('Incorrect password. Please try again.')).toBeNull()
  fireEvent(screen.getByLabelText('Password'), 'submitEditing')
  expect(await screen.findByText('/settings')).toBeVisible()
  expect(mockLoginRegister).toHaveBeenLastCalledWith({
    method: 'email',
    option: 'register',
    email: 'ann@quillmere.test',
    password: 'storyteller',
  })
})
