import { useEffect, useRef, type RefObject } from 'react'
import { Keyboard, TextInput, type GestureResponderEvent, type ScrollView } from 'react-native'
import { useEvent } from 'tamagui'

/** The button that often follows a field shows, too. */
const below = 64

/**
 * Scrolls the field that has the focus above the keyboard. `reveal` is for when a field takes the focus or the scroll
 * view another height, `follow` for its `onContentSizeChange`, since a text grows while somebody types, `touch` for its
 * `onTouchStart`. `covered` is the part of the scroll view's foot that lies behind the keyboard, `bar` what lies over its
 * top.
 */
export function useFieldInSight(scroller: RefObject<ScrollView | null>, covered: number, bar = 0) {
  /** Where the field would end if nothing were scrolled. */
  const last = useRef<{ field: unknown; foot: number }>(undefined)
  /** How far below the field's top a finger came down: there one types. */
  const touched = useRef(0)

  function show(isTyping: boolean) {
    const field = Keyboard.isVisible() && TextInput.State.currentlyFocusedInput()
    const frame = scroller.current?.getNativeScrollRef()
    if (!field || !frame?.contains(field)) return

    const { top, bottom } = frame.getBoundingClientRect()
    const { height, top: start, bottom: end } = field.getBoundingClientRect()
    const foot = Math.round(frame.scrollTop + end)
    const before = last.current?.field === field ? last.current.foot : undefined
    last.current = { field, foot }
    // Only something else has grown, and somebody may have scrolled there to read it.
    if (isTyping && foot === before) return
    const grown = foot - (before ?? foot)
    if (isTyping) touched.current += grown

    const [first, edge] = [top + bar, bottom - covered]
    // A dialog that gives way to the keyboard has no room for a moment.
    if (edge - first < below) return

    const hidden = end + below - edge
    // A long text was sent or deleted while its end was in sight.
    const isAbove = grown < 0 && end < first
    // Of a text higher than the room the line shows that was touched, which an iPhone leaves behind the keyboard. Then it
    // only has to stay there.
    const line = start + Math.min(touched.current, height)
    const isTooHigh = height > edge - first
    const down = !isTooHigh ? start - first : isTyping ? grown : line + below - edge
    const way = isAbove ? Math.max(hidden, start - first) : Math.min(hidden, down)
    // The next line may come before a slow scroll would end.
    if (way > 0 || isAbove) scroller.current?.scrollTo({ y: frame.scrollTop + way, animated: !isTyping })
  }

  const reveal = useEvent(() => show(false))
  const follow = useEvent(() => show(true))
  useEffect(reveal, [covered, reveal])

  return {
    reveal,
    follow,
    touch({ nativeEvent }: GestureResponderEvent) {
      touched.current = nativeEvent.locationY
    },
  }
}
