import Stack from 'expo-router/js-stack'
import type { StackNavigationOptions } from 'expo-router/js-stack'
import { NavigationRouteContext } from 'expo-router/react-navigation'
import { use, useMemo } from 'react'
import type { ComponentProps } from 'react'
import { Platform } from 'react-native'

export { Stack }

const screenOptions: StackNavigationOptions = {
  headerShown: false,
  // In the browser cards move only when told to, scroll only when they may shrink, and know no keyboard.
  animation: 'default',
  cardStyle: { backgroundColor: '#000', flex: 1, minHeight: 0 },
  keyboardHandlingEnabled: Platform.OS !== 'web',
}

/** Rises from the bottom edge, stays put while another card covers it, and is swiped away downwards. */
const slideUp: StackNavigationOptions = {
  gestureEnabled: true,
  gestureDirection: 'vertical',
  cardStyleInterpolator: ({ current, layouts }) => {
    const translateY = current.progress.interpolate({
      inputRange: [0, 1, 2],
      outputRange: [layouts.screen.height, 0, 0],
      extrapolate: 'clamp',
    })
    return { cardStyle: { transform: [{ translateY }] } }
  },
}

const risingScreens = [
  'signin',
  'search',
  '[contentType]/template',
  '[contentType]/[shortId]/[title]/edit/child/index',
  '[contentType]/[shortId]/[title]/edit/index',
  '[contentType]/[shortId]/[title]/edit/story-card/[storyCardId]',
  '[contentType]/[shortId]/[title]/edit/select-image/index',
  'profile/edit/index',
  'profile/edit/select-image/index',
  'profile/[username]/social/index',
]

/**
 * The route that holds the stack. It carries the parameters of the address, and a navigator takes one called
 * "screen" for the screen to open; that of "/main/[screen]" isn't. An order to open a screen has `params` beside it.
 */
function useRouteAround() {
  const route = use(NavigationRouteContext)
  return useMemo(() => {
    const isFromAddress = route?.params && 'screen' in route.params && !('params' in route.params)
    return isFromAddress ? { ...route, params: undefined } : route
  }, [route])
}

type RootStackProps = Pick<ComponentProps<typeof Stack>, 'layout'>

export function RootStack({ layout }: RootStackProps) {
  return (
    <NavigationRouteContext value={useRouteAround()}>
      <Stack screenOptions={screenOptions} layout={layout}>
        <Stack.Screen name="(tabs)" options={{ animation: 'none' }} />
        {risingScreens.map((name) => (
          <Stack.Screen key={name} name={name} options={slideUp} />
        ))}
      </Stack>
    </NavigationRouteContext>
  )
}
