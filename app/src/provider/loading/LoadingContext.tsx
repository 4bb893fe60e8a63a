import { createContext, useContext, useMemo, useState } from 'react'
import type { ComponentType, ReactNode } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import Animated, {
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'

import { deviceType } from '../../../../foundation/platform/platform'
import { Splash } from './Splash'

export interface LoadingContext {
  isTabletWebview: boolean
  /** false starts the splash's exit. */
  setLoadingMounted: (mounted: boolean) => void
  setLoadingMessage: (message: string) => void
  /** Moves the splash's loading bar to a value from 0 to 1. */
  animateProgress: (progress: number) => void
}

const isTabletWebview = deviceType === 'tablet'

const Context = createContext<LoadingContext>({
  isTabletWebview,
  setLoadingMounted: () => {},
  setLoadingMessage: () => {},
  animateProgress: () => {},
})

export const useLoadingContext = () => useContext(Context)

/** Shows the app under the splash, which zooms away once the app says that it is mounted. */
export function LoadingContextProvider({ children }: { children: ReactNode }) {
  const [splashVisible, setSplashVisible] = useState(true)
  const [loadingMounted, setLoadingMounted] = useState(true)
  const [loadingMessage, setLoadingMessage] = useState('')
  const progress = useSharedValue(0)
  const splashAnimation = useSharedValue(25)

  const loading = useMemo(
    () => ({
      isTabletWebview,
      setLoadingMounted,
      setLoadingMessage,
      animateProgress: (value: number) => progress.set(withTiming(value, { duration: 500 })),
    }),
    [progress],
  )

  const settling = useAnimatedStyle(() => {
    const at = splashAnimation.get()
    // In its own size while nobody sees it: a browser measures what is there as it is drawn.
    const isSeen = at > 25
    return { transform: [{ scale: isSeen ? interpolate(at, [25, 100], [1.2, 1], Extrapolation.CLAMP) : 1 }] }
  })

  return (
    <Context.Provider value={loading}>
      <View style={styles.window}>
        <Animated.View style={[styles.app, settling]}>{children}</Animated.View>
        {splashVisible && (
          <Splash
            animation={splashAnimation}
            progress={progress}
            message={loadingMessage}
            isLeaving={!loadingMounted}
            onGone={() => setSplashVisible(false)}
          />
        )}
      </View>
    </Context.Provider>
  )
}

export function withLoadingContextProvider<Props extends object>(Screen: ComponentType<Props>) {
  return function WithLoadingContextProvider(props: Props) {
    return (
      <LoadingContextProvider>
        <Screen {...props} />
      </LoadingContextProvider>
    )
  }
}

const styles = StyleSheet.create({
  // A browser on a phone would zoom out to show all of the splash as it flies past.
  window: {
    flex: 1,
    minHeight: 0,
    // A browser scrolls what is only hidden when a sheet that is higher than the window takes the focus.
    overflow: Platform.OS === 'web' ? ('clip' as 'hidden') : 'hidden',
  },
  app: { flex: 1, minHeight: 0, backgroundColor: '#000' },
})
