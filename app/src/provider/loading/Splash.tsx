import { useEffect } from 'react'
import { Image, StyleSheet, Text, useWindowDimensions } from 'react-native'
import Animated, {
  Easing,
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import type { SharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { deviceType } from '../../../../foundation/platform/platform'
import { growsLittle } from '../../../../kit/text/growth'
import { LoadingBar } from './LoadingBar'

const pictures = { narrow: require('./splash.png'), wide: require('./splash-ipad.png') }

interface SplashProps {
  /** 25 at rest, 0 with the breath taken before the jump, 100 when it has flown past. */
  animation: SharedValue<number>
  progress: SharedValue<number>
  message: string
  isLeaving: boolean
  onGone: () => void
}

export function Splash({ animation, progress, message, isLeaving, onGone }: SplashProps) {
  const { width, height } = useWindowDimensions()
  const isNarrow = width < 700
  const darkFill = useSharedValue(0)
  const whiteFill = useSharedValue(0)
  const barOpacity = useSharedValue(1)

  useEffect(() => {
    if (!isLeaving) return

    const fadeBar = () => barOpacity.set(withTiming(0, { duration: 500 }))
    const zoomAway = () => {
      'worklet'
      animation.set(
        withSpring(100, { damping: 30, stiffness: 100 }, (isAtRest) => {
          if (isAtRest) scheduleOnRN(onGone)
        }),
      )
    }
    const leave = () => {
      fadeBar()
      whiteFill.set(withDelay(1000, withTiming(100, { duration: 500 })))
      animation.set(
        withDelay(
          1000,
          withTiming(0, { duration: 500, easing: Easing.linear }, (isDone) => {
            if (isDone) zoomAway()
          }),
        ),
      )
    }

    const timers = [setTimeout(fadeBar, 400), setTimeout(leave, 500)]
    return () => timers.forEach(clearTimeout)
    // The exit plays once; a new `onGone` must not start it again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isLeaving])

  const layer = useAnimatedStyle(() => {
    const at = animation.get()
    return {
      opacity: interpolate(at, [0, 25, 75], [1, 1, 0], Extrapolation.CLAMP),
      transform: [{ scale: interpolate(at, [0, 25, 100], [1, 1.25, 40], Extrapolation.CLAMP) }],
      // The spring rests long after the layer has become invisible, and the app is in use by then.
      display: at < 75 ? 'flex' : 'none',
    }
  })
  const white = useAnimatedStyle(() => ({ opacity: 1 - whiteFill.get() / 100 }))
  const dark = useAnimatedStyle(() => ({ opacity: 1 - darkFill.get() / 100 }))
  const bar = useAnimatedStyle(() => ({ opacity: deviceType === 'tablet' ? 1 : barOpacity.get() }))

  const windowSize = { width, height }
  return (
    <Animated.View
      style={[styles.layer, windowSize, layer]}
      accessibilityLabel="Splash Screen"
      accessibilityHint="Quillmere is loading"
    >
      <Animated.View style={[styles.white, windowSize, white]} />
      <Animated.View style={[styles.dark, windowSize, dark]} />
      <Image
        source={isNarrow ? pictures.narrow : pictures.wide}
        resizeMode="cover"
        style={[styles.picture, windowSize]}
        alt="Splash"
        accessibilityLabel="Splash Screen Logo"
        accessibilityHint="Quillmere is loading"
        // Before the picture is there, only white lies behind the dark.
        onLoad={() => darkFill.set(withTiming(100, { duration: 500 }))}
      />
      <Animated.View style={[styles.loading, windowSize, { top: height * (isNarrow ? 0.1 : 0.2) }, bar]}>
        <LoadingBar progress={progress} width={isNarrow ? 96 : 192} />
        {message === 'Updating' && (
          <Text {...growsLittle} style={styles.message}>
            Update found. Downloading and restarting...
          </Text>
        )}
      </Animated.View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    left: 0,
    zIndex: 9999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'transparent',
  },
  white: { position: 'absolute', backgroundColor: '#fff' },
  dark: { position: 'absolute', backgroundColor: '#181819', zIndex: 5 },
  picture: { position: 'absolute', top: 0, left: 0, zIndex: 998 },
  loading: { position: 'absolute', left: 0, zIndex: 999, alignItems: 'center', justifyContent: 'center' },
  message: { fontSize: 14, letterSpacing: 0, lineHeight: 23.97, color: 'rgba(224,240,255,0.2)' },
})
