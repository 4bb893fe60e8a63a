import { useEffect } from 'react'
import Animated, {
  cancelAnimation,
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import type { ColorTokens } from 'tamagui'

import { Row } from '../layout/stacks'
import { Text } from '../text/Text'

interface LoadingEllipsisProps {
  color?: ColorTokens | (string & {})
}

/** Three dots that light up one after another and go out together. */
export function LoadingEllipsis({ color = '#828A92' }: LoadingEllipsisProps) {
  return (
    <Row>
      <Dot color={color} delay={0} />
      <Dot color={color} delay={500} />
      <Dot color={color} delay={1000} />
    </Row>
  )
}

const ease = (duration: number) => ({ duration, easing: Easing.ease })

function Dot({ color, delay }: { color: string; delay: number }) {
  const opacity = useSharedValue(0)
  const style = useAnimatedStyle(() => ({ opacity: opacity.get() }))

  useEffect(() => {
    const cycle = withSequence(
      withDelay(delay, withTiming(1, ease(1500 - delay))),
      withTiming(0, ease(500)),
      withDelay(100, withTiming(0, { duration: 0 })),
    )
    // Nothing moves, and dots that stood still would stand at the cycle's end, unseen.
    opacity.set(withRepeat(cycle, -1, false, undefined, ReduceMotion.Never))
    return () => cancelAnimation(opacity)
  }, [delay, opacity])

  return (
    <Animated.View style={style}>
      <Text color={color as ColorTokens}>.</Text>
    </Animated.View>
  )
}
