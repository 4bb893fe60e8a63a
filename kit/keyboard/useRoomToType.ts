import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'
import type { TamaguiElement } from 'tamagui'

import { useFieldInSight } from './useFieldInSight'
import { useKeyboardOver } from './useKeyboardOver'

/**
 * Keeps what somebody types above the keyboard: the margin and the props that a scroll view takes for it. `frame` is
 * what it fills, `bar` what lies over its top.
 */
export function useRoomToType(
  frame: RefObject<TamaguiElement | null>,
  scroller: RefObject<ScrollView | null>,
  bar?: number,
) {
  // The system shows the line one types in wherever the scroll view reaches, so that has to end above the keyboard. An
  // iPhone would make room by itself, but never gives it back to a page that opened with the keyboard there.
  const { covered, measure } = useKeyboardOver(frame)
  const { reveal, follow, touch } = useFieldInSight(scroller, 0, bar)

  function onLayout() {
    // A dialog gives way to the keyboard by itself, a moment later.
    measure()
    reveal()
  }
  return {
    marginBottom: covered,
    typing: { onLayout, onFocus: reveal, onTouchStart: touch, onContentSizeChange: follow },
  }
}
