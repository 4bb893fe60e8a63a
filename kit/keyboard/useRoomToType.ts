import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'
import type { TamaguiElement } from 'tamagui'

import { isAndroid } from '../platform'
import { useFieldInSight } from './useFieldInSight'
import { useKeyboardOver } from './useKeyboardOver'

/**
 * Keeps what somebody types above the keyboard: the margin and the props that a scroll view takes for it. `frame` is
 * what it fills.
 */
export function useRoomToType(
  frame: RefObject<TamaguiElement | null>,
  scroller: RefObject<ScrollView | null>,
) {
  const covered = useKeyboardOver(frame)
  // Android shows the line one types in wherever the scroll view reaches, so that has to end above the keyboard.
  const marginBottom = isAndroid ? covered : 0
  const { reveal, follow } = useFieldInSight(scroller, covered - marginBottom)

  return {
    marginBottom,
    typing: {
      automaticallyAdjustKeyboardInsets: true,
      onLayout: reveal,
      onFocus: reveal,
      onContentSizeChange: follow,
    },
  }
}
