import Stack from 'expo-router/js-stack'
import type { StackNavigationOptions } from 'expo-router/js-stack'
import type { ComponentProps } from 'react'

export { Stack }

const black = { backgroundColor: '#000' }

const screenOptions: StackNavigationOptions = {
  headerShown: false,
  // In the browser the navigator moves no card unless told to, and without the last two nothing scrolls there.
  animation: 'default',
  cardStyle: { ...black, flex: 1, minHeight: 0 },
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

type RootStackProps = Pick<ComponentProps<typeof Stack>, 'layout'>

export function RootStack({ layout }: RootStackProps) {
  return (
    <Stack screenOptions={screenOptions} layout={layout}>
      <Stack.Screen name="(tabs)" options={{ animation: 'none' }} />
      {risingScreens.map((name) => (
        <Stack.Screen key={name} name={name} options={slideUp} />
      ))}
    </Stack>
  )
}
