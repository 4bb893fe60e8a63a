import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import Animated, {
  Easing,
  interpolate,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import type { SharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { LinearGradient } from '../../kit'
import { useOutOfReach } from '../frame/useOutOfReach'

const movement = { duration: 650, easing: Easing.bezier(0.5, 0.5, 0, 1) }

interface CardInStackProps {
  /** 0 for the card in front, 1 for the one behind it, and so on. */
  place: number
  children: (visibility: SharedValue<number>) => ReactNode
}

/**
 * A card that rises to the front from below, and shows only its upper edge once another one lies over it. It takes
 * touches when it has come to rest in front.
 */
export function CardInStack({ place, children }: CardInStackProps) {
  const visibility = useSharedValue(-1)
  const [isAtRest, setAtRest] = useState(false)

  useEffect(() => {
    visibility.set(withTiming(place, movement))
  }, [place, visibility])
  useAnimatedReaction(
    () => visibility.get() === 0,
    (isInFront, wasInFront) => {
      if (isInFront !== wasInFront) scheduleOnRN(setAtRest, isInFront)
    },
  )

  const card = useAnimatedStyle(() => {
    const value = visibility.get()
    return {
      opacity: interpolate(value, [-1, -0.5, 0, 1, 2], [0, 0, 1, 0.8, 0]),
      transform: [
        { scaleX: interpolate(value, [-1, -0.5, 0, 1], [0.9, 1, 1, 0.95]) },
        { translateY: interpolate(value, [-1, 0, 1], [120, 0, -8]) },
        { scaleY: interpolate(value, [-1, 0, 1], [0.9, 1, 1]) },
      ],
    }
  })
  const cover = useAnimatedStyle(() => ({ opacity: interpolate(visibility.get(), [-1, 0, 1], [0, 0, 1]) }))

  return (
    <Animated.View
      // The one in front gives the stack, and the page, its height: it would be out of sight of who chose far below.
      style={[place > 0 ? behind : undefined, card]}
      pointerEvents={isAtRest ? 'auto' : 'none'}
      {...useOutOfReach(place > 0)}
    >
      {children(visibility)}
      <Animated.View style={[darkness, cover]} pointerEvents="none">
        <LinearGradient colors={['#1B1F22', '#000000']} height={40} />
      </Animated.View>
    </Animated.View>
  )
}

/** As high as the card in front. */
const behind = { position: 'absolute', inset: 0, overflow: 'hidden', borderRadius: 12 } as const
const darkness = {
  position: 'absolute',
  inset: 0,
  // Above the buttons' texts, which stand in front of their buttons.
  zIndex: 2,
  borderRadius: 16,
  overflow: 'hidden',
  backgroundColor: 'black',
} as const
