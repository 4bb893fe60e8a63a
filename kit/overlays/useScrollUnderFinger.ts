import { useSheet } from '@tamagui/sheet'
import type { GestureResponderEvent } from 'react-native'

type Element = NonNullable<GestureResponderEvent['target']['parentElement']>

/** The scroll views that lie between the touched view and the frame around it. */
function scrollersUnder({ target, currentTarget: frame }: GestureResponderEvent) {
  const scrollers: Element[] = []
  for (let view: Element | null = target; view && view !== frame; view = view.parentElement) {
    if (view.tagName === 'RN:ScrollView') scrollers.push(view)
  }
  return scrollers
}

/**
 * Lets a phone's sheet follow a finger only where there is nothing to scroll back. By itself a sheet knows one scroll
 * view at most, and on phones not how far that is scrolled.
 */
export function useScrollUnderFinger() {
  const { scrollBridge, setHasScrollView } = useSheet()

  return {
    onTouchStart(event: GestureResponderEvent) {
      const scrollers = scrollersUnder(event)
      const canScroll = scrollers.some(({ scrollHeight, clientHeight }) => scrollHeight > clientHeight)
      setHasScrollView(canScroll)
      Object.assign(scrollBridge, {
        hasScrollableContent: canScroll,
        y: Math.max(0, ...scrollers.map(({ scrollTop }) => scrollTop)),
      })
    },
  }
}
