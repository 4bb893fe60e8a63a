/*
 * Shows one banner's title, description and button at the bottom of a page of the strip, over a
 * dark gradient. The item brings its own onPress, so the slide knows nothing of where the button
 * leads. Its opacity follows the shared swipe position.
 */
import { memo } from 'react'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'

import { Button, Column, Heading, LinearGradient, Text, type GetProps } from '../../kit'
import { slideLook } from './newsMotion'
import type { NewsItem } from './useNewsContent'

interface SlideProps {
  item: NewsItem
  index: number
  scrollX: SharedValue<number>
  carouselHeight: number
  /**
   * The slide ends 40 short of this, which keeps the button above the dots: a carousel of 464
   * gives a slide of 424.
   */
  maxHeight: number
  /**
   * Must be the strip's own width, because the strip snaps by its width and the opacity counts
   * pages with this one.
   */
  width: number
}

/** What one banner says, over its picture. */
export const Slide = memo(function Slide({
  item,
  index,
  scrollX,
  carouselHeight,
  maxHeight,
  width,
}: SlideProps) {
  // At a width of 400 the text is half faded after 50 and gone after 100, so halfway between two
  // pages neither text shows.
  const look = useAnimatedStyle(() => slideLook(scrollX.get(), index, width))
  // An empty or missing buttonTheme falls back to "coreA1"; other strings are passed on unchecked
  // by the cast.
  const { title, description, callToAction, buttonIconName, buttonTheme, onPress } = item
  return (
    <Animated.View style={[{ width, height: carouselHeight, maxHeight: maxHeight - 40 }, look]}>
      <LinearGradient colors={shade} position="absolute" bottom={0} width="100%" height="75%" />
      <Column flex={1} justifyContent="flex-end" gap={16} paddingHorizontal={24}>
        <Heading large {...shadow}>
          {title}
        </Heading>
        <Text large color="$coreA8" {...shadow}>
          {description}
        </Text>
        <Button theme={(buttonTheme || 'coreA1') as GetProps<typeof Button>['theme']} onPress={onPress}>
          {!!buttonIconName && <Button.Icon name={buttonIconName} />}
          <Button.Text>{callToAction}</Button.Text>
        </Button>
      </Column>
    </Animated.View>
  )
})

/** Darkens the picture where the quiet text lies on it. */
const shade = ['rgba(0,0,0,0)', 'rgba(0,0,0,0.6)', 'rgba(0,0,0,0.6)', 'rgba(0,0,0,0)'] as const

/** Keeps the letters apart from a bright picture. */
const shadow = {
  textShadowColor: 'rgba(0,0,0,0.6)',
  textShadowRadius: 12,
  textShadowOffset: { width: 0, height: 1 },
}
