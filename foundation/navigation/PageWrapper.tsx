import { useState, type ReactNode } from 'react'
import Animated, { useAnimatedStyle, useSharedValue, type SharedValue } from 'react-native-reanimated'

import { SizedScrollView, useMediaFaster, type GetProps } from '../../kit'
import type { RevealOnScroll } from './barMotion'
import { NavigationBarMobile } from './NavigationBarMobile'

type ScrollViewProps = GetProps<typeof SizedScrollView>

interface PageWrapperProps extends Omit<
  ScrollViewProps,
  'scrollY' | 'subBarScrollData' | 'paddingTop' | 'paddingBottom'
> {
  /** Hand one in to read the scroll position in the page itself. */
  animatedScrollValue?: SharedValue<number>
  title?: string
  /** Takes the place of the way back, the title and what stands beside them. */
  header?: ReactNode
  headerLeft?: ReactNode
  headerRight?: ReactNode
  subHeader?: ReactNode
  subHeaderHeight?: number
  revealSubHeaderOnScroll?: RevealOnScroll
  /** A scroll offset where the sub header shows as it does at the top. */
  subHeaderAt?: SharedValue<number>
  revealTitleOnScroll?: RevealOnScroll
  opacityTransitionDistance?: number
}

/** A page of the client: its scrolling content and, on phones, the bar that follows it. */
export function PageWrapper({
  children,
  animatedScrollValue,
  title,
  header,
  headerLeft,
  headerRight,
  subHeader,
  subHeaderHeight = 0,
  revealSubHeaderOnScroll = false,
  subHeaderAt,
  revealTitleOnScroll = false,
  opacityTransitionDistance,
  size = '$tablet',
  ...scrollView
}: PageWrapperProps) {
  const { tablet } = useMediaFaster()
  const ownScrollValue = useSharedValue(0)
  const scrollY = animatedScrollValue ?? ownScrollValue
  const subBarHeight = useSharedValue(subHeaderHeight)
  const subBarScrollFloor = useSharedValue(0)
  const subBarScrollCeiling = useSharedValue(50)
  const [subBarScrollData] = useState([subBarHeight, subBarScrollFloor, subBarScrollCeiling] as const)

  return (
    <>
      <SizedScrollView
        {...scrollView}
        size={size}
        scrollY={scrollY}
        subBarScrollData={subBarScrollData}
        paddingTop={tablet ? undefined : subHeaderHeight}
      >
        {!tablet && subHeader && !revealSubHeaderOnScroll && <SubBarSpace height={subBarHeight} />}
        {children}
      </SizedScrollView>
      {!tablet && (
        <NavigationBarMobile
          label={title}
          scrollY={scrollY}
          subBarScrollData={subBarScrollData}
          render={header}
          headerLeft={headerLeft}
          subBar={subHeader}
          revealSubBarOnScroll={revealSubHeaderOnScroll}
          subBarAt={subHeaderAt}
          revealLabelOnScroll={revealTitleOnScroll}
          opacityTransitionDistance={opacityTransitionDistance}
        >
          {headerRight}
        </NavigationBarMobile>
      )}
    </>
  )
}

/** Lets the content start below the sub bar, however high that turns out. */
function SubBarSpace({ height }: { height: SharedValue<number> }) {
  const space = useAnimatedStyle(() => ({ height: height.get() }))
  return <Animated.View style={[{ pointerEvents: 'none' }, space]} />
}
