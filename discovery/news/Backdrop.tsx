/*
 * Draws the picture behind one news banner and moves it by two shared values that the carousel
 * owns: the sideways swipe and the scroll of the page. Both are read inside animated styles, so
 * the motion needs no new render. The outer layer blends and shifts with the swipe, while the
 * inner one fades the picture alone as the page scrolls.
 */
import { memo } from 'react'
import { View } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'

import { Image, LinearGradient, useWindowDimensions } from '../../kit'
import { backdropLook, fadeWithPage } from './newsMotion'
import { pictureOf } from './useNewsContent'
import type { NewsItem } from './useNewsContent'

interface BackdropProps {
  item: NewsItem
  /**
   * The place in the strip, which must equal that of the banner's slide, or picture and text would
   * drift apart.
   */
  index: number
  scrollX: SharedValue<number>
  scrollProgress: SharedValue<number>
  /** The height of the layer, and where it begins. */
  height: number
  /**
   * Counts from the parent layer and may be negative: the carousel passes its own top less 132.
   */
  top: number
}

/** A banner's picture, which loses itself in the page above and below. */
export const Backdrop = memo(function Backdrop({
  item,
  index,
  scrollX,
  scrollProgress,
  height,
  top,
}: BackdropProps) {
  const { width } = useWindowDimensions()
  // With a width of 400 and scrollX at 200, picture 0 is half a page past: opacity 0.5, shifted by
  // -25. Picture 1 has the same opacity and is shifted by 25.
  const look = useAnimatedStyle(() => backdropLook(scrollX.get(), index, width))
  // Needs a view of its own, since in one style list the later opacity would replace the earlier.
  // Nested they multiply: half swiped and half scrolled gives 0.25.
  const fading = useAnimatedStyle(() => fadeWithPage(scrollProgress.get()))
  return (
    <Animated.View style={[{ position: 'absolute', top, width, height }, look]}>
      <View style={belowSpacer}>
        <Animated.View style={[fill, fading]} aria-hidden>
          <Image src={pictureOf(item)} alt="News Carousel Image" width="100%" height="100%" />
        </Animated.View>
        <LinearGradient
          position="absolute"
          inset={0}
          // The picture's last row would shine through as a line.
          bottom={-1}
          zIndex={10}
          colors={['rgba(0, 0, 0, 1)', 'rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 1)']}
        />
      </View>
    </Animated.View>
  )
})

/**
 * The picture takes 70% of the layer, so a height of 544 shows about 381 of it, starting 56 down.
 */
const belowSpacer = { marginTop: 56, width: '100%', height: '70%' } as const
const fill = { width: '100%', height: '100%' } as const
