import type { FlashListRef } from '@shopify/flash-list'
import { useRef, useState } from 'react'
import type { ScrollView, View } from 'react-native'

import { useRoomToType } from '../../kit'
import type { Comment } from './useComments'

/** Keeps the comment above the keyboard that somebody writes or edits. `bar` is what lies over the list's top. */
export function useRoomToComment(bar: number) {
  const frame = useRef<View>(null)
  const list = useRef<FlashListRef<Comment>>(null)
  const [scroller] = useState(() => ({
    get current() {
      return (list.current?.getNativeScrollRef() ?? null) as ScrollView | null
    },
  }))
  return { frame, list, ...useRoomToType(frame, scroller, bar) }
}
