import type { FlashListRef } from '@shopify/flash-list'
import type { Ref } from 'react'

/** Only browsers measure elements as they are drawn. */
export const useLayoutAtRest = <Item>(ref?: Ref<FlashListRef<Item>>) => ({ ref })
