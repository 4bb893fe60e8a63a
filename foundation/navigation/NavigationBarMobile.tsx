import { memo, type ReactNode } from 'react'
import { StyleSheet, View, type LayoutChangeEvent, type ViewProps } from 'react-native'
import Animated, { useAnimatedStyle, useDerivedValue, type SharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { A11yContainerView, Box, GlassBox, Text, Theme, useMedia } from '../../kit'
import type { GetProps, SubBarScrollData } from '../../kit'
import { BackButton } from './BackButton'
import {
  backgroundOpacity,
  distanceProgress,
  subBarLook,
  subBarProgress,
  titleLook,
  type RevealOnScroll,
} from './barMotion'

export interface NavigationBarMobileProps {
  label?: string
  scrollY: SharedValue<number>
  subBarScrollData: SubBarScrollData
  headerTheme?: GetProps<typeof Theme>['name']
  /** Controls at the right of the title. */
  children?: ReactNode
  /** Takes the place of the way back, the title and the controls. */
  render?: ReactNode
  headerLeft?: ReactNode
  subBar?: ReactNode
  /** The scroll distance over which the background fades in; with 0 it is always there. */
  opacityTransitionDistance?: number
  revealSubBarOnScroll?: RevealOnScroll
  /** A scroll offset where the sub bar shows as it does at the top. */
  subBarAt?: SharedValue<number>
  revealLabelOnScroll?: RevealOnScroll
  onLayout?: ViewProps['onLayout']
}

/** The bar over a phone's page. It follows the scroll position by animated styles and never renders for it. */
export const NavigationBarMobile = memo(function NavigationBarMobile({
  headerTheme = 'core1',
  ...bar
}: NavigationBarMobileProps) {
  const { isMobile } = useMedia()
  return (
    isMobile && (
      <Theme name={headerTheme}>
        <Bar {...bar} />
      </Theme>
    )
  )
})

function Bar({
  label,
  scrollY,
  subBarScrollData: [subBarHeight, subBarScrollFloor, subBarScrollCeiling],
  children,
  render,
  headerLeft = <BackButton />,
  subBar,
  opacityTransitionDistance = 16,
  revealSubBarOnScroll = false,
  subBarAt,
  revealLabelOnScroll = false,
  onLayout,
}: Omit<NavigationBarMobileProps, 'headerTheme'>) {
  const { top } = useSafeAreaInsets()
  const hasSubBar = Boolean(subBar)

  const hiddenShare = useDerivedValue(() => {
    const band = {
      height: subBarHeight.get(),
      floor: subBarScrollFloor.get(),
      ceiling: subBarScrollCeiling.get(),
    }
    const hidden = subBarProgress(scrollY.get(), band, revealSubBarOnScroll)
    return subBarAt ? Math.min(hidden, distanceProgress(scrollY.get(), subBarAt.get(), band.height)) : hidden
  })

  const background = useAnimatedStyle(() => ({
    opacity: backgroundOpacity(scrollY.get(), opacityTransitionDistance),
    transform: [{ translateY: hasSubBar ? -hiddenShare.get() * subBarHeight.get() : 0 }],
  }))
  const belowHeader = useAnimatedStyle(() => ({ minHeight: subBarHeight.get() }))
  const title = useAnimatedStyle(() => titleLook(scrollY.get(), revealLabelOnScroll))
  const belowTitle = useAnimatedStyle(() => subBarLook(hiddenShare.get(), subBarHeight.get()))

  function measureSubBar({ nativeEvent }: LayoutChangeEvent) {
    subBarHeight.set(nativeEvent.layout.height)
    subBarScrollCeiling.set(nativeEvent.layout.height)
  }

  /** The keyboard reaches its buttons also while the page has scrolled them away. */
  function showSubBar() {
    subBarScrollFloor.set(scrollY.get())
    subBarScrollCeiling.set(scrollY.get() + subBarHeight.get())
  }

  return (
    <View role="menubar" aria-label="Main Navigation Bar" style={styles.root}>
      <A11yContainerView style={styles.passive}>
        <Animated.View style={[styles.background, background]}>
          <GlassBox>
            <Box
              width="100%"
              paddingTop={top}
              backgroundColor="$barTint"
              borderBottomWidth={1}
              borderColor="$barBorder"
              onLayout={onLayout}
            >
              <Box height="$barHeightMobile" />
              {hasSubBar && <Animated.View style={belowHeader} />}
            </Box>
          </GlassBox>
        </Animated.View>

        <Box width="100%" pointerEvents="box-none">
          <Box safeAreaTop pointerEvents="none" />
          <Box
            flexDirection="row"
            alignItems="center"
            justifyContent="space-between"
            width="100%"
            minHeight="$barHeightMobile"
            gap="$3"
            padding="$1"
            zIndex={3}
          >
            {render ?? (
              <>
                {headerLeft}
                <Animated.View style={[styles.title, title]}>
                  <Text numberOfLines={1} textAlign="center" width="100%">
                    {label}
                  </Text>
                </Animated.View>
                <Box flexDirection="row" alignItems="center" gap={8} minWidth={40}>
                  {children}
                </Box>
              </>
            )}
          </Box>
          {hasSubBar && (
            <Animated.View style={belowTitle} onLayout={measureSubBar} onFocus={showSubBar}>
              {subBar}
            </Animated.View>
          )}
        </Box>
      </A11yContainerView>
    </View>
  )
}

const styles = StyleSheet.create({
  root: { position: 'absolute', top: 0, width: '100%', zIndex: 2, pointerEvents: 'box-none' },
  passive: { pointerEvents: 'box-none' },
  background: { position: 'absolute', top: 0, width: '100%', zIndex: 0 },
  title: { flex: 1, alignSelf: 'stretch', justifyContent: 'center', pointerEvents: 'none' },
})
