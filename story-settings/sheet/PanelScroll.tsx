import type { ComponentProps, ReactNode } from 'react'
import Animated from 'react-native-reanimated'

import { KeyboardSpacer } from '../../foundation/navigation/KeyboardSpacer'

export interface ScrollingProps {
  /** Follows every scroll view of the panel. */
  onScroll?: ComponentProps<typeof Animated.ScrollView>['onScroll']
}

export function PanelScroll({ onScroll, children }: ScrollingProps & { children: ReactNode }) {
  return (
    <Animated.ScrollView
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={32}
      onScroll={onScroll}
      keyboardShouldPersistTaps="handled"
    >
      {children}
      <KeyboardSpacer modifier={withRoom} />
    </Animated.ScrollView>
  )
}

/** A field that is typed into stands clear of the keyboard. */
const withRoom = (keyboardHeight: number) => keyboardHeight + 64
