/*
 * Stacks the news, the recently played stories and the chosen carousels, in forms that depend on
 * the window's size. The news comes first and reports through `setBannerInitialized`; until then
 * nothing below it is rendered. The carousels also wait for the measured width. Once the news has
 * reported and there are carousels, the pages likely to be opened next are loaded.
 */
import { memo, useEffect, useState } from 'react'
import { View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'

import { loadPagesAhead } from '../../foundation/startup/pagesAhead'
import { Box, Column, useMedia } from '../../kit'
import { CardCarousel } from '../carousels/CardCarousel'
import { MobileCardCarousel } from '../carousels/MobileCardCarousel'
import { RecentlyPlayedCardCarousel } from '../carousels/recentlyPlayed/RecentlyPlayedCardCarousel'
import { useCarousels } from '../carousels/useCarousels'
import { DesktopNewsCarousel } from '../news/DesktopNewsCarousel'
import { MobileNewsCarousel } from '../news/MobileNewsCarousel'

/** News, the stories played last, and the carousels that the service has chosen. */
export const HomeContent = memo(function HomeContent({
  scrollProgress,
}: {
  /**
   * Only the phone's news carousel uses this; the tablet layout ignores it.
   */
  scrollProgress: SharedValue<number>
}) {
  const { tablet } = useMedia()
  const { carousels } = useCarousels()
  // Zero means not yet measured. `onLayout` sets it, and the carousels stay out until it is
  // positive, because `CardCarousel` is given this width.
  const [width, setWidth] = useState(0)
  const [bannerInitialized, setBannerInitialized] = useState(false)

  // Reduced to a boolean so that the effect runs when it flips, and not whenever `carousels`
  // becomes a new array.
  const hasStories = bannerInitialized && carousels.length > 0
  useEffect(() => {
    if (hasStories) loadPagesAhead()
  }, [hasStories])

  return (
    <View
      style={{ position: 'relative', zIndex: 3 }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Column gap={tablet ? '$4' : '$2'} paddingBottom={tablet ? '$12' : '$20'}>
        {tablet ? (
          <Box aria-hidden>
            <DesktopNewsCarousel setBannerInitialized={setBannerInitialized} />
          </Box>
        ) : (
          <MobileNewsCarousel scrollProgress={scrollProgress} setBannerInitialized={setBannerInitialized} />
        )}
        {bannerInitialized && <RecentlyPlayedCardCarousel pageWidth={width} />}
        {width > 0 &&
          bannerInitialized &&
          carousels.map((carousel) =>
            tablet ? (
              <CardCarousel key={carousel.id} carousel={carousel} width={width} />
            ) : (
              <MobileCardCarousel key={carousel.id} carousel={carousel} />
            ),
          )}
      </Column>
    </View>
  )
})
