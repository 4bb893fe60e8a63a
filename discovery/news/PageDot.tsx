/*
 * Draws one bar of the page indicator, bright and full size at its own page, and dimmed to 0.2 and
 * shrunk to 0.8 from one page away.
 */
import { memo } from 'react'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'

import { dotLook } from './newsMotion'

interface PageDotProps {
  index: number
  width: number
  scrollX: SharedValue<number>
}

export const PageDot = memo(function PageDot({ index, width, scrollX }: PageDotProps) {
  const look = useAnimatedStyle(() => dotLook(scrollX.get(), index, width))
  return <Animated.View style={[bar, look]} />
})

const bar = { width: 24, height: 4, borderRadius: 5, backgroundColor: '#fff' }
