import { useIsFocused, useNavigation } from 'expo-router'
import Stack from 'expo-router/js-stack'
import type { StackNavigationOptions } from 'expo-router/js-stack'
import { useEffect, useRef, type ComponentProps, type ReactNode } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { DoubleTapGuard } from '../../kit'
import { openAbove } from './openAbove'

export { Stack }

const screenOptions: StackNavigationOptions = {
  headerShown: false,
  // In the browser cards move only when told to, scroll only when they may shrink, and know no keyboard.
  animation: 'default',
  cardStyle: { backgroundColor: '#000', flex: 1, minHeight: 0 },
  keyboardHandlingEnabled: Platform.OS !== 'web',
}

const HEADER_HEIGHT = 56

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
  const { top } = useSafeAreaInsets()
  // On Android nothing scrolls where somebody may pull a page down, so that is left to its header.
  const rising = { ...slideUp, gestureResponseDistance: top + HEADER_HEIGHT }
  return (
    <Stack
      screenOptions={screenOptions}
      layout={layout}
      screenLayout={({ children }) => (
        <>
          <LeavingGuard>{children}</LeavingGuard>
          <ReturnGuard />
        </>
      )}
      UNSTABLE_router={openAbove}
    >
      <Stack.Screen name="(tabs)" options={{ animation: 'none' }} />
      {risingScreens.map((name) => (
        <Stack.Screen key={name} name={name} options={rising} />
      ))}
    </Stack>
  )
}

/** In milliseconds. Afterwards a covered page may open a dialog, whose touches come by here, too. */
const whileLeaving = 1000

/**
 * Phones go on handing touches to a page while the next one moves over it. The second tap of a double tap would open
 * that once more, or begin a second adventure.
 */
function LeavingGuard({ children }: { children: ReactNode }) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const hasLeft = useRef(false)

  useEffect(() => {
    if (isFocused) return
    const timer = setTimeout(() => (hasLeft.current = true), whileLeaving)
    return () => {
      clearTimeout(timer)
      hasLeft.current = false
    }
  }, [isFocused])

  return (
    <View
      style={styles.page}
      onStartShouldSetResponderCapture={() => !navigation.isFocused() && !hasLeft.current}
    >
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })

/** A page is gone before the second tap of a double tap falls, and that would press what shows in its place. */
function ReturnGuard() {
  const isFocused = useIsFocused()
  return <DoubleTapGuard isOpen={!isFocused} layer={1} />
}
