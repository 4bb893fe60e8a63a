import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'

import { Box, Image, LinearGradient } from '../../kit'
import { coverDarkness, coverTransform } from './coverMotion'

interface MobileCoverImageProps {
  /** The cover's address, without a variant. */
  url: string
  scrollProgress: SharedValue<number>
  /** Blurs and darkens the cover behind a list. */
  overlay?: boolean
  /** Where the cover stands in a panel that lies over it; there it shows as through frosted glass. */
  top?: number
  left?: number
  shouldScaleContainer?: boolean
}

const clear = [1, 0.8, 0.4, 0, 0, 0.4, 0.8, 1].map((alpha) => `rgba(0,0,0,${alpha})`)
const frosted = [1, 0.2, 0.2, 0.3, 0.3, 0.4, 0.7, 1].map((alpha) => `rgba(0,0,0,${alpha})`)

/** The cover at the top of a phone's page, and the blurred copies of it behind the page's panels. */
export function MobileCoverImage({
  url,
  scrollProgress,
  overlay = false,
  top = 0,
  left = 0,
  shouldScaleContainer = true,
}: MobileCoverImageProps) {
  const window = useWindowDimensions()
  const isCopy = top !== 0

  const moving = useAnimatedStyle(() => ({
    transform: coverTransform(scrollProgress.get(), { isCopy, isScaled: shouldScaleContainer }),
  }))
  const darkening = useAnimatedStyle(() => ({ opacity: coverDarkness(scrollProgress.get()) }))
  const place = { top: 64 + top, left, width: window.width, height: window.height / 2.1 }

  return (
    <>
      <Animated.View style={[styles.container, place, moving]} aria-hidden>
        <Box height={32} />
        <Box width="100%" height="100%">
          {isCopy ? (
            <Image src={`${url}/blur150`} alt="Cover Image" {...fill} />
          ) : (
            <Box {...fill} opacity={0.8}>
              {/* The card has loaded this one already. */}
              <Image src={`${url}/thumb`} {...fill} aria-hidden />
              <Image src={`${url}/public`} alt="Cover Image" {...fill} priority />
            </Box>
          )}
          <Animated.View style={[styles.dark, darkening]} />
          {overlay && (
            <Box {...fill}>
              <Image src={`${url}/blur100`} {...fill} />
              <Box {...fill} backgroundColor="$core0" opacity={0.6} />
            </Box>
          )}
          <LinearGradient {...overlapping} colors={isCopy ? frosted : clear} />
        </Box>
      </Animated.View>
      {isCopy && <Box {...fill} backgroundColor="$coreA1" pointerEvents="none" />}
    </>
  )
}

const fill = { position: 'absolute', inset: 0 } as const

/** Otherwise a scaled picture shines through along its edges. */
const overlapping = { position: 'absolute', inset: -1 } as const

const styles = StyleSheet.create({
  container: { position: 'absolute', pointerEvents: 'none' },
  dark: { ...overlapping, backgroundColor: '#000' },
})
