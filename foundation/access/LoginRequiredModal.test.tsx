/*
 * Mounts the modal twice on one page, opens it through the shared state and follows its button to
 * a small sign-in page that prints the redirect it was given.
 */
import { act, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { globalModalsState } from '../modals/modalState'
import { useRouteParams } from '../paths/useRouteParams'
import { press, renderScreen } from '../testing/renderScreen'
import { LoginRequiredModal } from './LoginRequiredModal'

const SignIn = () => <Text>Then back to {useRouteParams<'redirect'>().redirect}</Text>

test('of several mounted modals one shows, and it leads to the sign-in and back', async () => {
  const { events } = await renderScreen(
    <>
      <LoginRequiredModal />
      <LoginRequiredModal />
    </>,
    { path: '/profile/a%20b', pages: { signin: SignIn } },
  )

  // The state changes from outside React, so `act` lets both copies render before the text is
  // counted.
  act(() => globalModalsState.setState({ loginRequiredOpen: { message: 'Sign in to follow' } }))
  expect(screen.getAllByText('Sign in to follow')).toHaveLength(1)

  await press('Sign In')
  // The `%20` must arrive still encoded, or the way back would name another address.
  expect(screen.getByText('Then back to /profile/a%20b')).toBeVisible()
  expect(globalModalsState.getState().loginRequiredOpen).toBeNull()
  expect(events()).toEqual(['require_login_sign_in_pressed'])
})
