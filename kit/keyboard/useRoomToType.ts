import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

import { useFieldInSight } from './useFieldInSight'
import { useKeyboardOver } from './useKeyboardOver'

/**
 * Ends a scroll view above the keyboard, and shows there what somebody types: the margin and the props that it takes for
 * that. `frame` is what it fills, `bar` what lies over its top.
 */
export function useRoomToType(
  frame: Parameters<typeof useKeyboardOver>[0],
  scroller: RefObject<ScrollView | null>,
  bar?: number,
) {
  // An iPhone would make room by itself, but never gives it back to a page that opened with the keyboard there.
  const { covered, measure } = useKeyboardOver(frame)
  const { reveal, typing } = useFieldInSight(scroller, bar)

  function onLayout() {
    // A dialog gives way to the keyboard by itself, a moment later.
    measure()
    reveal()
  }
  return { marginBottom: covered, typing: { ...typing, onLayout } }
}
