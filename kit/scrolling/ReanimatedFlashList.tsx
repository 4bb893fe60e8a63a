import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import { useRef, type Ref } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { useComposedRefs, useEvent } from 'tamagui'

import { useZoomEnd } from './useZoomEnd'

export interface ReanimatedFlashListProps<Item> extends FlashListProps<Item> {
  ref?: Ref<FlashListRef<Item>>
  scrollY: SharedValue<number>
  onScrollListener?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
}

/** A recycling list that tells a shared value, and no component, how far it has scrolled. */
export function ReanimatedFlashList<Item>({
  ref,
  scrollY,
  onScrollListener,
  ...list
}: ReanimatedFlashListProps<Item>) {
  const ownRef = useRef<FlashListRef<Item>>(null)
  const composedRef = useComposedRefs(ref, ownRef)
  const zoomEnd = useZoomEnd(ownRef)
  const followList = useEvent((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    scrollY.set(event.nativeEvent.contentOffset.y)
    onScrollListener?.(event)
  })

  return (
    <FlashList
      ref={composedRef}
      overrideProps={zoomEnd}
      onScroll={followList}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      // Otherwise the first press on a button only closes the keyboard.
      keyboardShouldPersistTaps="handled"
      {...list}
    />
  )
}
