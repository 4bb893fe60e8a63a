import { useRef } from 'react'
import type { LayoutChangeEvent, View } from 'react-native'
import type Animated from 'react-native-reanimated'
import { useSharedValue } from 'react-native-reanimated'

/** What stands above the text: bars, and a little air. */
export const PASSAGE_TOP = 120

/** Scrolls to the beginning of a passage when it comes. Whoever reads on in the meantime is left alone. */
export function usePassageInView() {
  const scrollView = useRef<Animated.ScrollView>(null)
  const ref = useRef<View>(null)
  const scrollY = useSharedValue(0)
  /** Where the page stands while the passage begins at its top. */
  const passageY = useSharedValue(0)
  const shown = useRef<View>(null)

  function show({ nativeEvent }: LayoutChangeEvent) {
    const passage = ref.current
    // A passage is laid out again whenever the window or its text changes.
    if (!passage || shown.current === passage) return
    const isFirst = !shown.current
    shown.current = passage
    // It comes to stand where the story begins at the top of the page. A page that opens is still being moved, so
    // its place in the window says nothing yet.
    const { y } = nativeEvent.layout
    passageY.set(y)
    scrollView.current?.scrollTo({ y, animated: !isFirst })
  }
  return { scrollView, scrollY, passageY, ref, show }
}
