/*
 * Renders one screen in a router for tests, with a scripted service, a user, a theme and fixed
 * safe area insets around it. The screen sits at `route`, and `address` is the URL the router
 * starts from. What comes back is the scripted service, extended with readers for the current path
 * and the names of the events sent.
 */
import { act } from '@testing-library/react-native'
import Stack from 'expo-router/js-stack'
import { renderRouter } from 'expo-router/testing-library'
import { useContext, type ComponentType } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { newUser } from '../../foundation/graphql/fakeNetwork'
import { scriptedClient } from '../../foundation/graphql/scriptedClient'
import { UserContext } from '../../foundation/user/useUser'
import type { User } from '../../foundation/user/useUser'
import { config, TamaguiProvider } from '../../kit'

interface HostSetUp {
  route: string
  screen: ComponentType
  address: string
  /**
   * Laid over a new user field by field, so a test names only what matters to it.
   */
  user?: Partial<User>
  answers?: Parameters<typeof scriptedClient>[0]
}

/** For tests: a hosting screen among the pages that a hosted page may lead to. */
export async function renderHost({ route, screen, address, user = {}, answers = {} }: HostSetUp) {
  const service = scriptedClient(answers)
  const Layout = () => (
    <TamaguiProvider config={config} defaultTheme="dark">
      <UserContext value={{ ...useContext(UserContext), user: { ...newUser({ sub: 'mira' }), ...user } }}>
        <SafeAreaInsetsContext value={{ top: 24, bottom: 8, left: 0, right: 0 }}>
          <Stack screenOptions={{ headerShown: false, animation: 'none' }} />
        </SafeAreaInsetsContext>
      </UserContext>
    </TamaguiProvider>
  )
  // These pages render nothing; they exist so that navigation has somewhere to land. `[route]` is
  // spread in after them, so a screen under test replaces the empty page of the same name.
  const others = [
    'index',
    'signin',
    'profile/index',
    'settings/index',
    '[contentType]/[shortId]/[title]',
    '[contentType]/[shortId]/[title]/edit/index',
    '[contentType]/[shortId]/[title]/play/index',
  ]
  const app = renderRouter(
    { _layout: Layout, ...Object.fromEntries(others.map((name) => [name, () => null])), [route]: screen },
    { initialUrl: address, wrapper: service.wrapper },
  )
  // Lets updates that are already waiting settle before the test looks at the screen.
  await act(async () => {})

  return {
    ...service,
    /** The client's address, with its query. */
    path: () => app.getPathnameWithParams(),
    sentEvents: () =>
      service
        .sentAs('EventHookSendEventNative')
        .map(({ input }) => (input as { eventName: string }).eventName),
  }
}
