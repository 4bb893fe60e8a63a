import { act, fireEvent, screen } from '@testing-library/react-native'
import { Slot } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'
import { Text } from 'react-native'

import { config, TamaguiProvider } from '../../kit'
import { scriptedClient } from '../graphql/scriptedClient'
import { globalModalsState } from '../modals/modalState'
import { useRouteParams } from '../paths/useRouteParams'
import { LoginRequiredModal } from './LoginRequiredModal'

const App = () => (
  <TamaguiProvider config={config} defaultTheme="dark">
    <LoginRequiredModal />
    <Slot />
  </TamaguiProvider>
)

const SignIn = () => <Text>Then back to {useRouteParams<'redirect'>().redirect}</Text>

test('of several mounted modals one shows, and it leads to the sign-in and back', () => {
  const { wrapper, sentAs } = scriptedClient({})
  const routes = { _layout: App, 'profile/[username]': LoginRequiredModal, signin: SignIn }
  renderRouter(routes, { initialUrl: '/profile/a%20b', wrapper })

  act(() => globalModalsState.setState({ loginRequiredOpen: { message: 'Sign in to follow' } }))
  expect(screen.getAllByText('Sign in to follow')).toHaveLength(1)

  fireEvent.press(screen.getByText('Sign In'))
  expect(screen.getByText('Then back to /profile/a%20b')).toBeVisible()
  expect(globalModalsState.getState().loginRequiredOpen).toBeNull()
  expect(sentAs('EventHookSendEventNative')).toMatchObject([
    { input: { eventName: 'require_login_sign_in_pressed' } },
  ])
})
