import { useRef, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'

import { followScroll, useEvent } from '../../kit'
import type { ContentCategory } from './ContentSwitch'

/**
 * The chosen tab, and one scroll offset for whatever follows the page: that of the list which shows. Every list
 * keeps its own position meanwhile.
 */
export function useCategoryScroll() {
  const [category, setCategory] = useState<ContentCategory>('details')
  const offsets = useRef<Partial<Record<ContentCategory, number>>>({})
  const scrollY = useSharedValue(0)
  const subBarHeight = useSharedValue(0)
  const subBarScrollFloor = useSharedValue(0)
  const subBarScrollCeiling = useSharedValue(50)
  const [subBarScrollData] = useState([subBarHeight, subBarScrollFloor, subBarScrollCeiling] as const)

  /** The tabs stay where they were pressed. */
  const showCategory = useEvent((next: ContentCategory) => {
    const offset = offsets.current[next] ?? 0
    offsets.current[category] = scrollY.get()
    scrollY.set(offset)
    subBarScrollFloor.set(offset)
    subBarScrollCeiling.set(offset + subBarHeight.get())
    setCategory(next)
  })

  /** Scrolling back a little brings the tabs back from anywhere in a long list. */
  const followPage = useEvent(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const band = { floor: subBarScrollFloor.get(), ceiling: subBarScrollCeiling.get() }
    const { floor, ceiling } = followScroll(band, nativeEvent.contentOffset.y, subBarHeight.get())
    subBarScrollFloor.set(floor)
    subBarScrollCeiling.set(ceiling)
  })

  return { category, showCategory, scrollY, subBarScrollData, followPage }
}
