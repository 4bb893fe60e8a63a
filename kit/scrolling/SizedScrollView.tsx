import { useRef, type ReactNode, type RefObject } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedScrollHandler, type SharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { useEvent, useMedia, YStack, type TamaguiElement, type YStackProps } from 'tamagui'

import { A11yContainerView } from '../accessibility/A11yContainerView'
import Footer from '../footer/Footer'
import { Box } from '../layout/Box'
import { hint } from '../accessibility/hint'
import { useRoomToType } from '../keyboard/useRoomToType'
import { inBrowser, isWeb } from '../platform'
import { pagePadding } from './pagePadding'
import { followScroll } from './subBarBand'
import { useAutoFocus } from './useAutoFocus'

/** `subBarHeight`, `subBarScrollFloor` and `subBarScrollCeiling`, shared with the navigation bar. */
export type SubBarScrollData = readonly [SharedValue<number>, SharedValue<number>, SharedValue<number>]

export interface SizedScrollViewProps {
  /** For a page that scrolls by itself. */
  scrollView?: RefObject<Animated.ScrollView | null>
  scrollY: SharedValue<number>
  subBarScrollData: SubBarScrollData
  paddingTop?: number
  paddingBottom?: number
  children?: ReactNode
  /** The most that the content may take of the window's width. */
  size?: YStackProps['maxWidth']
  footer?: boolean
  paginate?: () => void
  loading?: boolean
  noMoreResults?: boolean
  removePaddingX?: boolean
  removePaddingY?: boolean
  /** The page moves its fields above the keyboard by itself. */
  avoidsKeyboard?: boolean
  accessibilityLabel?: string
  accessibilityHint?: string
}

/** What a page's bar may take above a field that somebody types in. */
const BAR_HEIGHT = 96

/** How near its end a page asks for the next one. */
const nearEnd = 1000

export function SizedScrollView({
  scrollView: givenScrollView,
  scrollY,
  subBarScrollData,
  paddingTop = 0,
  paddingBottom = 0,
  children,
  size,
  footer = false,
  paginate,
  loading = false,
  noMoreResults = true,
  removePaddingX = false,
  removePaddingY = false,
  avoidsKeyboard = false,
  accessibilityLabel,
  accessibilityHint,
}: SizedScrollViewProps) {
  const { isMobile } = useMedia()
  const { top: topInset } = useSafeAreaInsets()
  const ownScrollView = useRef<Animated.ScrollView>(null)
  const scrollView = givenScrollView ?? ownScrollView
  const frame = useRef<TamaguiElement>(null)
  const { marginBottom, typing } = useRoomToType(frame, avoidsKeyboard ? noElement : scrollView, BAR_HEIGHT)
  const [subBarHeight, subBarScrollFloor, subBarScrollCeiling] = subBarScrollData

  const askForNextPage = useEvent(() => {
    if (!loading && !noMoreResults) paginate?.()
  })

  const followPage = useAnimatedScrollHandler(({ contentOffset, layoutMeasurement, contentSize }) => {
    scrollY.set(contentOffset.y)
    if (layoutMeasurement.height + contentOffset.y >= contentSize.height - nearEnd) {
      scheduleOnRN(askForNextPage)
    }
    if (isMobile) {
      const band = { floor: subBarScrollFloor.get(), ceiling: subBarScrollCeiling.get() }
      const { floor, ceiling } = followScroll(band, contentOffset.y, subBarHeight.get())
      subBarScrollFloor.set(floor)
      subBarScrollCeiling.set(ceiling)
    }
  })

  useAutoFocus(isWeb ? scrollView : noElement)

  return (
    <Box
      ref={frame}
      flex={1}
      overflow="hidden"
      // On a phone a focusable page would be one element, whose buttons no screen reader could reach.
      tabIndex={inBrowser ? 0 : undefined}
      aria-label={accessibilityLabel}
      {...hint(accessibilityHint)}
    >
      <A11yContainerView style={fill}>
        <Animated.ScrollView
          ref={scrollView}
          style={[StyleSheet.absoluteFill, !avoidsKeyboard && { marginBottom }]}
          contentContainerStyle={growing}
          showsVerticalScrollIndicator={isWeb}
          scrollEventThrottle={16}
          // Otherwise the first press on a button only closes the keyboard.
          keyboardShouldPersistTaps="handled"
          onScroll={followPage}
          {...(!avoidsKeyboard && typing)}
          focusable
        >
          <YStack
            width="100%"
            flexGrow={isMobile ? 0 : 1}
            alignItems="center"
            paddingHorizontal={removePaddingX ? 0 : isMobile ? '$1' : '$3'}
            {...(!removePaddingY && pagePadding({ isMobile, topInset, paddingTop, paddingBottom }))}
          >
            <YStack width="100%" maxWidth={size}>
              {children}
            </YStack>
          </YStack>
          {isWeb && footer && <Footer />}
        </Animated.ScrollView>
      </A11yContainerView>
    </Box>
  )
}

const noElement = { current: null }
const fill = { flex: 1 }
const growing = { flexGrow: 1 }
