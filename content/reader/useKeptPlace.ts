import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useLayoutEffect, useRef, type RefObject } from 'react'
import type { SharedValue } from 'react-native-reanimated'

/** Which section is at the upper edge, and how much of it has been read. */
interface Place {
  index: number
  share: number
}

function readPlace<Item>(list: FlashListRef<Item>, offset: number): Place | undefined {
  const index = Math.max(list.computeVisibleIndices().startIndex, 0)
  const section = list.getLayout(index)
  if (!section || offset <= list.getFirstItemOffset()) return undefined
  return { index, share: (offset - list.getFirstItemOffset() - section.y) / section.height }
}

/**
 * Brings the line that was being read back when `textLayout` has moved it. The list by itself holds on to a section's
 * top, and a section can be many screens long.
 */
export function useKeptPlace<Item>(
  listRef: RefObject<FlashListRef<Item> | null>,
  scrollY: SharedValue<number>,
  textLayout: string,
) {
  const place = useRef<Place>(undefined)

  // The clean-up runs before the list has measured the new text.
  useLayoutEffect(
    () => () => {
      place.current = listRef.current ? readPlace(listRef.current, scrollY.get()) : undefined
    },
    [textLayout, listRef, scrollY],
  )

  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      const list = listRef.current
      const section = place.current && list?.getLayout(place.current.index)
      if (!list || !place.current || !section) return
      const offset = list.getFirstItemOffset() + section.y + place.current.share * section.height
      list.scrollToOffset({ offset, animated: false })
    })
    return () => cancelAnimationFrame(frame)
  }, [textLayout, listRef])
}
