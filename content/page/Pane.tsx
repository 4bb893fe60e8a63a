import { useState, type ReactNode } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'

import { Frozen } from '../../kit'

interface PaneProps {
  isShown: boolean
  children: ReactNode
}

/**
 * One of several that share a place. A hidden pane keeps its state, layout and scroll position, and nothing draws
 * it again before it is shown. It only turns invisible: phones drop the scroll position of what is not displayed.
 */
export function Pane({ isShown, children }: PaneProps) {
  const [hasBeenShown, setHasBeenShown] = useState(isShown)
  if (isShown && !hasBeenShown) setHasBeenShown(true)

  return (
    <View style={[StyleSheet.absoluteFill, !isShown && hidden]} aria-hidden={!isShown}>
      {hasBeenShown && <Frozen isFrozen={!isShown}>{children}</Frozen>}
    </View>
  )
}

/** In a browser, what has no visibility can't be reached by keyboard either. */
const hidden = { opacity: 0, pointerEvents: 'none', visibility: 'hidden' } as ViewStyle
