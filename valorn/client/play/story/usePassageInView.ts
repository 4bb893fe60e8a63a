import { useRef } from 'react'
import type { View } from 'react-native'
import type Animated from 'react-native-reanimated'
import { useSharedValue } from 'react-native-reanimated'

/** What stands above the text: bars, and a little air. */
export const PASSAGE_TOP = 112

/** Scrolls to the beginning of a passage when it comes. Whoever reads on in the meantime is left alone. */
export function usePassageInView() {
  const scrollView = useRef<Animated.ScrollView>(null)
  const ref = useRef<View>(null)
  const scrollY = useSharedValue(0)
  const shown = useRef<View>(null)

  function show() {
    const passage = ref.current
    // A passage is laid out again whenever the window or its text changes.
    if (!passage || shown.current === passage) return
    const isFirst = !shown.current
    shown.current = passage
    passage.measure((_x, _y, _width, _height, _pageX, pageY) => {
      const y = Math.max(0, scrollY.get() + pageY - PASSAGE_TOP)
      scrollView.current?.scrollTo({ y, animated: !isFirst })
    })
  }
  return { scrollView, scrollY, ref, show }
}
