/*
 * Draws placeholder shapes with a shimmer inside. `shape` makes a component from a fixed size, and
 * the `FakeSkeleton` in it fills that size. Each skeleton has one shared value running from 0 to
 * 1, which drives either the wiping band or the pulse.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ViewStyle } from 'react-native'
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

/** The shimmer that fills a skeleton shape: a band of light that wipes across it, or a slow pulse. */
export function FakeSkeleton({ wipe = true }: { wipe?: boolean }) {
  const phase = useSharedValue(0)

  useEffect(() => {
    const easing = Easing.bezier(0.75, 0.37, 0.37, 0.75)
    // -1 repeats without end, and each round starts again at 0 instead of running back. The jump
    // doesn't show: the pulse has the same opacity at both ends, and the band is then 128 to the
    // side, beyond a label 100 wide.
    phase.set(withRepeat(withTiming(1, { duration: 2000, easing }), -1))
  }, [phase])

  // Stretched to five times its height, the tilted band still covers the shape from top to bottom.
  const wiping = useAnimatedStyle(() => ({
    transform: [
      { translateX: interpolate(phase.get(), [0, 1], [-128, 128]) },
      { rotate: '15deg' },
      { scaleY: 5 },
    ],
  }))
  // A phase of 0.25 gives an opacity of 0.75, 0.5 gives 1, and 1 is back at 0.5.
  const pulsing = useAnimatedStyle(() => ({ opacity: interpolate(phase.get(), [0, 0.5, 1], [0.5, 1, 0.5]) }))

  // The choice comes after both animated styles because hooks have to run in the same order on
  // each render.
  if (!wipe) return <Animated.View style={[styles.fill, styles.pulse, pulsing]} />
  return (
    <View style={[styles.fill, styles.wipe]}>
      <Animated.View style={[styles.fill, wiping]}>
        <LinearGradient
          colors={['rgba(199,231,255,0)', 'rgba(199,231,255,0.07)', 'rgba(199,231,255,0)']}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.fill}
        />
      </Animated.View>
    </View>
  )
}

interface ShapeProps {
  width?: number
  marginLeft?: number
  marginRight?: number
}

/**
 * `size` comes last and wins: a circle stays 40 wide whatever `width` says, while a button or
 * label takes the caller's width, or 0 without one.
 */
const shape = (size: ViewStyle) =>
  function Shape({ width = 0, marginLeft = 0, marginRight = 0 }: ShapeProps) {
    return (
      <View style={[styles.shape, { width, marginLeft, marginRight }, size]}>
        <FakeSkeleton />
      </View>
    )
  }

export const FakeButton = shape({ height: 40, borderRadius: 8 })
export const FakeCircle = shape({ width: 40, height: 40, borderRadius: 999 })
export const FakeLabel = shape({ height: 16, borderRadius: 8 })

/**
 * `overflow: 'hidden'` in `shape` cuts the band off at the rounded edge; without it the light
 * would sweep across the surroundings.
 */
const styles = StyleSheet.create({
  fill: { width: '100%', height: '100%' },
  shape: { overflow: 'hidden', backgroundColor: 'rgba(255,255,255,0.15)' },
  wipe: { backgroundColor: 'rgba(199,231,255,0.12)' },
  pulse: { backgroundColor: 'rgba(199,231,255,0.15)' },
})
