import { useRef } from 'react'
import type { GestureResponderEvent } from 'react-native'

interface Touch {
  field: unknown
  y: number
}

/** The line of a text that a finger has chosen. One that scrolls leaves the caret where it is. */
export function useChosenLine() {
  const touch = useRef<Touch>(undefined)
  const touchBefore = useRef<Touch>(undefined)
  return {
    /** How far below the field's top. */
    lineIn: (field: unknown) => (touch.current?.field === field ? touch.current?.y : undefined),
    choose({ target, nativeEvent }: GestureResponderEvent) {
      touchBefore.current = touch.current
      touch.current = { field: target, y: nativeEvent.locationY }
    },
    takeBack: () => void (touch.current = touchBefore.current),
    forget: () => void (touch.current = undefined),
  }
}
