import { useEffect, useRef, type RefObject } from 'react'
import { Keyboard, TextInput, type ScrollView } from 'react-native'
import { useEvent } from 'tamagui'

/** The button that often follows a field shows, too. */
const below = 64

/** What a page's bar may take above the field. */
const above = 96

/** What somebody has to see of a field before the system follows what they type. */
const line = 40

/**
 * Scrolls the field that has the focus above the keyboard. `reveal` is for when a field takes the focus or the
 * scroll view another height, `follow` for its `onContentSizeChange`, since a text grows while somebody types.
 * `covered` is the part of the scroll view's foot that lies behind the keyboard.
 */
export function useFieldInSight(scroller: RefObject<ScrollView | null>, covered: number) {
  const contentHeight = useRef<number>(undefined)

  const show = useEvent((grown: number) => {
    const field = Keyboard.isVisible() && TextInput.State.currentlyFocusedInput()
    const frame = scroller.current?.getNativeScrollRef()
    if (!field || !frame?.contains(field)) return

    const { top, bottom } = frame.getBoundingClientRect()
    const { height, top: start, bottom: end } = field.getBoundingClientRect()
    const hidden = end + below - (bottom - covered)
    // Of a text higher than the room the system shows the line one types in, which only has to stay there. On a tablet
    // held sideways that may be a field of few lines, and all of it may lie behind the keyboard.
    const isTooHigh = height + above + below > bottom - covered - top
    const isUnseen = start + line > bottom - covered
    const way = isTooHigh ? Math.min(hidden, isUnseen ? start - top - above : grown) : hidden
    if (way > 0) scroller.current?.scrollTo({ y: frame.scrollTop + way })
  })

  useEffect(() => show(0), [covered, show])

  return {
    reveal: () => show(0),
    follow(_width: number, height: number) {
      show(height - (contentHeight.current ?? height))
      contentHeight.current = height
    },
  }
}
