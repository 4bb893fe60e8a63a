/*
 * Lays out the news as three layers that share one swipe position: pictures at the back, a paging
 * strip of texts over them, and a row of dots on top. The strip's scroll handler writes scrollX,
 * and the backdrops, slides and dots derive their looks from it by their index. The page's own
 * scroll arrives as scrollProgress and moves and fades the pictures. Without news there is just an
 * empty space of a fitting height.
 */
import { memo, useEffect } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import Animated, {
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Row, useWindowDimensions } from '../../kit'
import { useMouseSwipe } from '../carousels/useMouseSwipe'
import { Backdrop } from './Backdrop'
import { carouselMaxHeight, parallax } from './newsMotion'
import { PageDot } from './PageDot'
import { Slide } from './Slide'
import { useNewsContent } from './useNewsContent'

interface MobileNewsCarouselProps {
  /** How far the home page has scrolled. */
  scrollProgress: SharedValue<number>
  /**
   * Called with true after the first render, whether or not the news has come by then.
   */
  setBannerInitialized: (isInitialized: boolean) => void
}

/** The service's news on a phone: pages to swipe through, over pictures that follow more slowly. */
export const MobileNewsCarousel = memo(function MobileNewsCarousel({
  scrollProgress,
  setBannerInitialized,
}: MobileNewsCarouselProps) {
  const { news, loading } = useNewsContent()
  const { width, height: windowHeight } = useWindowDimensions()
  const insets = useSafeAreaInsets()
  // Stays empty until there is news, because the strip is not rendered before that.
  const strip = useAnimatedRef<Animated.ScrollView>()
  // Starts at 0, so the first banner is fully visible before anybody has swiped.
  const scrollX = useSharedValue(0)
  const follow = useAnimatedScrollHandler(({ contentOffset }) => scrollX.set(contentOffset.x))
  // After 232 of page scroll the backdrop is pushed down by 128, and so seems to rise by just 104.
  const rising = useAnimatedStyle(() => parallax(scrollProgress.get()))
  // Hooks must run on every render, so this one stands before the early return; with no news it is
  // given 0 in place of the width.
  useMouseSwipe(strip, news.length && width)

  // Must also stay above the early return, since it has to run when there is no news.
  useEffect(() => setBannerInitialized(true), [news, setBannerInitialized])

  // Room for the bar and the safe area. With an inset of 44 this is 108.
  const top = 64 + insets.top
  const band = 0.6 * windowHeight
  // In a window 800 high with top at 108, 480 + 108 = 588 is cut to 464; in one 500 high without
  // insets, 300 + 64 = 364 stands. The backdrops' limit of 544 is this maximum plus the 80 they
  // add, so they are 80 higher than the carousel in both cases. Change these numbers together.
  const height = Math.min(band + top, carouselMaxHeight)
  // Late news must not push away what somebody reads; without any, the page begins below its bar.
  if (!news.length) return <View style={{ height: loading ? height : top }} />

  return (
    // On a phone the carousel would be one element, whose buttons no screen reader could reach.
    <View accessible={Platform.OS === 'web'} style={{ height }}>
      <Animated.View style={[styles.backdrop, { top: insets.top, width, height }, rising]}>
        <View style={[styles.layers, { width, height: band }]}>
          {news.map((item, index) => (
            <Backdrop
              key={item.id}
              item={item}
              index={index}
              scrollX={scrollX}
              scrollProgress={scrollProgress}
              height={Math.min(band + 80 + top, 544)}
              top={top - 132}
            />
          ))}
        </View>
      </Animated.View>
      <Animated.ScrollView
        ref={strip}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        removeClippedSubviews={false}
        scrollEventThrottle={1}
        onScroll={follow}
        style={[styles.pastPadding, { width, height }]}
      >
        {news.map((item, index) => (
          <Slide
            key={item.id}
            item={item}
            index={index}
            scrollX={scrollX}
            carouselHeight={height}
            maxHeight={height}
            width={width}
          />
        ))}
      </Animated.ScrollView>
      <Row
        position="absolute"
        bottom={0}
        width="100%"
        alignItems="center"
        justifyContent="center"
        gap="$1"
        paddingVertical="$2"
        pointerEvents="none"
        aria-hidden
      >
        {news.map(({ id }, index) => (
          <PageDot key={id} index={index} width={width} scrollX={scrollX} />
        ))}
      </Row>
    </View>
  )
})

/**
 * The strip and the backdrop are both moved 8 to the left; if one moved alone, texts and pictures
 * would no longer line up.
 */
const styles = StyleSheet.create({
  pastPadding: { marginLeft: -8 },
  backdrop: { position: 'absolute', left: -8 },
  layers: { zIndex: -1 },
})
