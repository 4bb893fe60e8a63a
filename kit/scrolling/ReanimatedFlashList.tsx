import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import type { Ref } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { useEvent } from 'tamagui'

import { useLayoutAtRest } from './useLayoutAtRest'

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
  const layout = useLayoutAtRest(ref)
  const followList = useEvent((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    scrollY.set(event.nativeEvent.contentOffset.y)
    onScrollListener?.(event)
  })

  return (
    <FlashList
      {...layout}
      onScroll={followList}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      // Otherwise the first press on a button only closes the keyboard.
      keyboardShouldPersistTaps="handled"
      {...list}
    />
  )
}
