import { useRef, type ComponentRef, type ReactNode } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated'

import { KeyboardSpacer } from '../../foundation/navigation/KeyboardSpacer'
import { Box, useRoomToType } from '../../kit'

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

  const frame = useRef<ComponentRef<typeof Box>>(null)
  const scroller = useRef<Animated.ScrollView>(null)
  const { marginBottom, typing } = useRoomToType(frame, scroller)

  /** One that comes on show is scrolled as it was left, and reports nothing before it moves. */
  function tellOnShow({ nativeEvent }: LayoutChangeEvent) {
    typing.onLayout()
    if (nativeEvent.layout.height > 0) onScroll?.(offset.get())
  }

  return (
    <Box ref={frame} flex={1} minHeight={0}>
      <Animated.ScrollView
        ref={scroller}
        style={{ marginBottom }}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={follow}
        {...typing}
        onLayout={tellOnShow}
        keyboardShouldPersistTaps="handled"
      >
        {children}
        <KeyboardSpacer modifier={withRoom} />
      </Animated.ScrollView>
    </Box>
  )
}

/** A field that is typed into stands clear of the keyboard. */
const withRoom = (keyboardHeight: number) => keyboardHeight + 64
