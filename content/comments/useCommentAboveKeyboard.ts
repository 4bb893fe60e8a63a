import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useRef, useState } from 'react'
import type { ScrollView } from 'react-native'

import { useFieldInSight, useKeyboardHeight } from '../../kit'
import type { Comment } from './useComments'

/** Brings the comment that is being written or edited above the keyboard. `barHeight` is what lies over the list's top. */
export function useCommentAboveKeyboard(barHeight: number) {
  const { keyboardHeight } = useKeyboardHeight()
  const list = useRef<FlashListRef<Comment>>(null)
  const [edited, setEdited] = useState<number>()
  // On a tablet held sideways a new comment is written in the lower half of the window.
  const [scroller] = useState(() => ({
    get current() {
      return (list.current?.getNativeScrollRef() ?? null) as ScrollView | null
    },
  }))
  const { reveal, follow, touch } = useFieldInSight(scroller, keyboardHeight, barHeight)

  // Also when somebody goes from one edit to the next, with the keyboard there already.
  const isTyping = keyboardHeight > 0
  useEffect(() => {
    if (!isTyping || edited === undefined) return
    void list.current?.scrollToIndex({ index: edited, animated: true, viewOffset: -barHeight })
  }, [isTyping, edited, barHeight])

  return {
    list,
    keyboardHeight,
    setEdited,
    typing: { onFocus: reveal, onTouchStart: touch, onContentSizeChange: follow },
  }
}
