import { useEffect, useRef, type RefObject } from 'react'
import {
  Keyboard,
  TextInput,
  type GestureResponderEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native'
import { useEvent } from 'tamagui'

import { inBrowser, isAndroid } from '../platform'
import { useChosenLine } from './useChosenLine'
import { hasRoom, wayToText } from './wayToText'

/** What a field tells with each letter. Switches tell of themselves by the same name, without a selection. */
type TypeEvent = NativeSyntheticEvent<{ text: string; selection?: { end: number } }>

/** A field as it was shown last. */
interface Shown {
  field: unknown
  height: number
  /** How far above the room's foot it began. */
  rise: number
  /** How many letters followed the caret, which stay the same while one types in one place. */
  following?: number
}

type Element = NonNullable<ReturnType<typeof TextInput.State.currentlyFocusedInput>>

/** For React Native's `contains` an overlay lies in the page that has opened it. */
function isWithin(frame: object, field: Element) {
  let view: Element | null = field
  while (view && view !== frame && view.tagName !== 'RN:PortalView') {
    view = view.parentElement as Element | null
  }
  return view === frame
}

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
  const chosenLine = useChosenLine()
  const shown = useRef<Shown>(undefined)
  /** A finger has scrolled since somebody came to the field or typed. */
  const isReading = useRef(false)

  function findField() {
    const field = TextInput.State.currentlyFocusedInput()
    const frame = scroller.current?.getNativeScrollRef()
    return field && frame && isWithin(frame, field)
      ? { field, frame, place: field.getBoundingClientRect() }
      : undefined
  }

  function show(isTyping: boolean, lettersAfter?: number) {
    const found = findField()
    if (!found) return
    const { field, frame, place } = found
    const { top, bottom } = frame.getBoundingClientRect()
    const room = { top: top + bar, bottom: bottom - covered }
    if (!hasRoom(room)) return

    const asItIs = { field, height: place.height, rise: room.bottom - place.top }
    const last = shown.current?.field === field ? shown.current : undefined
    const following = lettersAfter ?? last?.following
    const hasMoved = last?.following !== undefined && last.following !== following
    // After a look elsewhere it would scroll no further than below the bar.
    const isShownBySystem = isAndroid && isTyping && !isReading.current
    const way = wayToText(place, room, {
      isTyping,
      chosen: chosenLine.lineIn(field),
      last: last ?? (isTyping ? asItIs : undefined),
      isAtEnd: following === 0,
      isSeen: hasMoved || isShownBySystem,
    })
    shown.current = { ...asItIs, rise: asItIs.rise + way, following }
    // The next letter may come before a slow scroll would end.
    if (way !== 0) scroller.current?.scrollTo({ y: frame.scrollTop + way, animated: !isTyping })
  }

  const reveal = useEvent(() => {
    if (Keyboard.isVisible() && !isReading.current) show(false)
  })

  useEffect(reveal, [covered, reveal])
  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', reveal)
    return () => subscription.remove()
  }, [reveal])

  return {
    reveal,
    typing: {
      onFocus() {
        isReading.current = false
        reveal()
      },
      onTouchStart(event: GestureResponderEvent) {
        chosenLine.choose(event)
        // Android's way back closes the keyboard only, so that the next touch brings no focus.
        if (!inBrowser && chosenLine.lineIn(TextInput.State.currentlyFocusedInput()) !== undefined)
          isReading.current = false
      },
      onScrollBeginDrag() {
        chosenLine.takeBack()
        isReading.current = true
      },
      // The kit's scroll views would drop an `onChange` on phones.
      onChangeCapture({ nativeEvent: { text, selection } }: TypeEvent) {
        if (!selection) return
        show(true, text.length - selection.end)
        chosenLine.forget()
        isReading.current = false
      },
      onContentSizeChange() {
        const last = shown.current
        const found = last && findField()
        if (found && found.field === last.field && found.place.height !== last.height) show(true)
      },
    },
  }
}
