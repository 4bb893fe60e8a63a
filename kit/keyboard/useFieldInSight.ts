import { useEffect, useRef, type RefObject } from 'react'
import { Keyboard, TextInput, type GestureResponderEvent, type ScrollView } from 'react-native'
import { useEvent } from 'tamagui'

/** The button that often follows a field shows, too. */
const below = 64

/**
 * Scrolls the field that has the focus above the keyboard. `reveal` is for whenever a field takes the focus, or the
 * scroll view or what it holds another height, since a text grows while somebody types. `touch` is for `onTouchStart`.
 * `covered` is the part of the scroll view's foot that lies behind the keyboard, `bar` what lies over its top.
 */
export function useFieldInSight(scroller: RefObject<ScrollView | null>, covered: number, bar = 0) {
  const last = useRef<{ field: unknown; height: number }>(undefined)
  /** How far below the field's top a finger came down: there one types. */
  const touched = useRef(0)

  const reveal = useEvent(() => {
    const field = Keyboard.isVisible() && TextInput.State.currentlyFocusedInput()
    const frame = scroller.current?.getNativeScrollRef()
    if (!field || !frame?.contains(field)) return

    const { top, bottom } = frame.getBoundingClientRect()
    const { height, top: start, bottom: end } = field.getBoundingClientRect()
    const grown = last.current?.field === field ? height - last.current.height : 0
    last.current = { field, height }

    const [first, edge] = [top + bar, bottom - covered]
    // A dialog that gives way to the keyboard has no room for a moment.
    if (edge - first < below) return

    const hidden = end + below - edge
    // Of a text higher than the room the line shows that was touched, which an iPhone leaves behind the keyboard. Then it
    // only has to stay there.
    const line = start + Math.min(touched.current, height)
    const isTooHigh = height > edge - first
    const way = Math.min(hidden, !isTooHigh ? start - first : grown > 0 ? grown : line + below - edge)
    if (way > 0) scroller.current?.scrollTo({ y: frame.scrollTop + way })
  })

  useEffect(reveal, [covered, reveal])

  return {
    reveal,
    touch({ nativeEvent }: GestureResponderEvent) {
      touched.current = nativeEvent.locationY
    },
  }
}
