import { useEffect, useRef, type RefObject } from 'react'
import {
  Keyboard,
  TextInput,
  type GestureResponderEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native'
import { useEvent } from 'tamagui'

import { hasRoom, wayToText } from './wayToText'

/** What a field tells with each letter. Switches tell of themselves by the same name, without a selection. */
type TypeEvent = NativeSyntheticEvent<{ text: string; selection?: { end: number } }>

/**
 * Shows what somebody types, and the button that often follows it: the props that a scroll view takes for that, and `reveal`
 * for when its own height has changed. `bar` is what lies over its top, `covered` the part of its foot that lies behind the
 * keyboard.
 *
 * By itself Android scrolls to the line that one types in, as far as the scroll view reaches, and an iPhone scrolls a text of
 * several lines only within its field. So this scrolls as a field takes the focus and the keyboard comes, with each letter,
 * and as the field grows or shrinks with its text. Nothing else moves the page: whoever only reads elsewhere stays there.
 */
export function useFieldInSight(scroller: RefObject<ScrollView | null>, bar = 0, covered = 0) {
  /** Where in a field a finger came down last, until somebody types there. */
  const touch = useRef<{ field: unknown; y: number }>(undefined)
  const touchBefore = useRef<typeof touch.current>(undefined)
  /** How many letters follow the caret, which stay the same while one types in one place. */
  const following = useRef<number>(undefined)
  const shown = useRef<{ field: unknown; height: number; rise: number }>(undefined)

  function findField() {
    const field = Keyboard.isVisible() && TextInput.State.currentlyFocusedInput()
    const frame = scroller.current?.getNativeScrollRef()
    return field && frame?.contains(field)
      ? { field, frame, place: field.getBoundingClientRect() }
      : undefined
  }

  function show({ isTyping, hasMoved = false }: { isTyping: boolean; hasMoved?: boolean }) {
    const found = findField()
    if (!found) return
    const { field, frame, place } = found
    const { top, bottom } = frame.getBoundingClientRect()
    const room = { top: top + bar, bottom: bottom - covered }
    if (!hasRoom(room)) return

    const way = wayToText(place, room, {
      isTyping,
      chosen: touch.current?.field === field ? touch.current.y : undefined,
      last: shown.current?.field === field ? shown.current : undefined,
      isAtEnd: following.current === 0,
      hasMoved,
    })
    shown.current = { field, height: place.height, rise: room.bottom - place.top + way }
    if (isTyping) touch.current = undefined
    // The next letter may come before a slow scroll would end.
    if (way !== 0) scroller.current?.scrollTo({ y: frame.scrollTop + way, animated: !isTyping })
  }

  const reveal = useEvent(() => show({ isTyping: false }))
  const follow = useEvent((hasMoved: boolean) => show({ isTyping: true, hasMoved }))

  useEffect(reveal, [covered, reveal])
  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', reveal)
    return () => subscription.remove()
  }, [reveal])

  return {
    reveal,
    typing: {
      onFocus: reveal,
      onTouchStart({ target, nativeEvent }: GestureResponderEvent) {
        touchBefore.current = touch.current
        touch.current = { field: target, y: nativeEvent.locationY }
      },
      /** A finger that scrolls leaves the caret where it is. */
      onScrollBeginDrag() {
        touch.current = touchBefore.current
      },
      // The kit's scroll views would drop an `onChange` on phones.
      onChangeCapture({ nativeEvent: { text, selection } }: TypeEvent) {
        if (!selection) return
        const before = following.current
        following.current = text.length - selection.end
        follow(following.current !== before)
      },
      onContentSizeChange() {
        const found = findField()
        if (found && found.place.height !== shown.current?.height) follow(false)
      },
    },
  }
}
