/*
 * Draws a placeholder block that fills its parent and moves until it is unmounted. One shared
 * value runs from 0 to 1 again and again; either a tilted band of light follows it across the
 * block, or the block's opacity does.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

import { LinearGradient } from '../layout/LinearGradient'

export interface SkeletonProps {
  /** A band of light that crosses the block; without it the whole block pulses. */
  wipe?: boolean
  /**
   * The opacity of the band at its middle.
   */
  glossiness?: number
  /**
   * The opacity of the block's own colour.
   */
  specular?: number
  /**
   * Three numbers with commas, since they are set into rgba(); a hex colour would not work.
   */
  rgb?: string
}

const cycle = { duration: 2000, easing: Easing.bezier(0.75, 0.37, 0.37, 0.75) }

export function Skeleton({
  wipe = true,
  glossiness = 0.07,
  specular = 0.12,
  rgb = '199,231,255',
}: SkeletonProps) {
  const progress = useSharedValue(0)

  useEffect(() => {
    // Repeats without end and without reversing, so each run jumps from 1 back to 0.
    progress.set(withRepeat(withTiming(1, cycle), -1))
    return () => cancelAnimation(progress)
  }, [progress])

  // Both ends of a run have opacity 0.5, which hides that jump; a quarter of the way gives 0.75.
  const pulse = useAnimatedStyle(() => ({
    opacity: wipe ? 1 : interpolate(progress.get(), [0, 0.5, 1], [0.5, 1, 0.5]),
  }))
  const crossing = useAnimatedStyle(() => ({
    transform: [
      { translateX: interpolate(progress.get(), [0, 1], [-512, 512]) },
      { rotate: '15deg' },
      { scaleY: 5 },
    ],
  }))

  return (
    <Animated.View style={[block, { backgroundColor: `rgba(${rgb},${specular})` }, pulse]}>
      {wipe && (
        <Animated.View style={[StyleSheet.absoluteFill, crossing]}>
          <LinearGradient
            position="absolute"
            inset={0}
            colors={[`rgba(${rgb},0)`, `rgba(${rgb},${glossiness})`, `rgba(${rgb},0)`]}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
          />
        </Animated.View>
      )}
    </Animated.View>
  )
}

/**
 * Clips the band while it is beyond the edges.
 */
const block = { width: '100%', height: '100%', overflow: 'hidden' } as const
