import type { ReactNode } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated'

import { KeyboardSpacer } from '../../foundation/navigation/KeyboardSpacer'

export interface ScrollingProps {
  /** A worklet that is told how far the scroll view on show is scrolled. */
  onScroll?: (offset: number) => void
}

export function PanelScroll({ onScroll, children }: ScrollingProps & { children: ReactNode }) {
  const offset = useSharedValue(0)
  const follow = useAnimatedScrollHandler(({ contentOffset }) => {
    offset.set(contentOffset.y)
    onScroll?.(contentOffset.y)
  })

  /** One that comes on show is scrolled as it was left, and reports nothing before it moves. */
  function tellOnShow({ nativeEvent }: LayoutChangeEvent) {
    if (nativeEvent.layout.height > 0) onScroll?.(offset.get())
  }

  return (
    <Animated.ScrollView
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={32}
      onScroll={follow}
      onLayout={tellOnShow}
      keyboardShouldPersistTaps="handled"
    >
      {children}
      <KeyboardSpacer modifier={withRoom} />
    </Animated.ScrollView>
  )
}

/** A field that is typed into stands clear of the keyboard. */
const withRoom = (keyboardHeight: number) => keyboardHeight + 64
