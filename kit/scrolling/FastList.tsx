import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import type { Ref } from 'react'

import { useLayoutAtRest } from './useLayoutAtRest'

interface FastListProps<Item> extends Omit<FlashListProps<Item>, 'style' | 'contentContainerStyle'> {
  /** An item's size in pixels; the list measures its items and no longer needs it. */
  estimateSize?: number
  /** The style of the content, not of the list around it. */
  style?: FlashListProps<Item>['contentContainerStyle']
  ref?: Ref<FlashListRef<Item>>
}

/** A list that draws only what is near the window and reuses its rows. */
export function FastList<Item>({ ref, estimateSize, style, ...list }: FastListProps<Item>) {
  return (
    <FlashList
      {...useLayoutAtRest(ref)}
      // Otherwise the first press on an item only closes the keyboard.
      keyboardShouldPersistTaps="handled"
      // On Android a scrolling dialog around it would take every finger.
      nestedScrollEnabled
      {...list}
      contentContainerStyle={style}
    />
  )
}
