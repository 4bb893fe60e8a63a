import { act, screen } from '@testing-library/react-native'
import { router, usePathname } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'
import { Text } from 'react-native'

import { config, TamaguiProvider } from '../../kit'
import { scriptedService } from '../testing/scriptedService'
import { RootStack } from '../startup/RootStack'
import { RedirectsScreen } from './RedirectsScreen'

const Page = () => <Text>{usePathname()}</Text>

test('an old link opens its content once, and the way back passes it by', () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const { wrapper, sent } = scriptedService({})
  const pages = ['index', 'rewards', '[contentType]/[shortId]/[title]/index']
  const routes = {
    _layout: () => (
      <TamaguiProvider config={config} defaultTheme="dark">
        <RootStack layout={({ children }) => <>{children}</>} />
      </TamaguiProvider>
    ),
    'main/[legacyScreen]': RedirectsScreen,
    ...Object.fromEntries(pages.map((page) => [page, Page])),
  }
  renderRouter(routes, { initialUrl: '/rewards', wrapper })
  act(() => router.push('/main/scenarioView?publicId=X'))
  expect(screen.getByText('/scenario/X/deprecatedLink')).toBeVisible()
  act(() => router.back())
  expect(screen.getByText('/rewards')).toBeVisible()
  expect(sent('EventHookSendEventNative')).toMatchObject([
    { input: { eventType: 'system', eventName: 'redirect', eventVariation: '/main/scenarioView' } },
  ])
})
