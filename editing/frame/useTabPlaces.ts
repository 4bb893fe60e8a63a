import { useLayoutEffect, useRef } from 'react'
import type Animated from 'react-native-reanimated'
import { useSharedValue } from 'react-native-reanimated'

/** The tabs share their page's scrolling. Each shows again where it was left, and first from its top. */
export function useTabPlaces(tab: string) {
  const scrollView = useRef<Animated.ScrollView>(null)
  const scrollY = useSharedValue(0)
  /** Where the page has jumped to. On phones the pills stay there, although it went down. */
  const openedAt = useSharedValue(0)
  const places = useRef<Record<string, number>>({})

  useLayoutEffect(() => {
    const left = places.current
    const y = left[tab] ?? 0
    openedAt.set(y)
    scrollView.current?.scrollTo({ y, animated: false })
    return () => {
      left[tab] = scrollY.get()
    }
  }, [tab, scrollY, openedAt])

  return { scrollView, animatedScrollValue: scrollY, subHeaderAt: openedAt }
}
