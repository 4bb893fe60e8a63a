import { useRef, type Ref } from 'react'
import type { LayoutChangeEvent, ScrollView as PlatformScrollView } from 'react-native'
import { ScrollView as BaseScrollView, styled, useComposedRefs, type GetProps } from 'tamagui'

import { useFieldInSight } from '../keyboard/useFieldInSight'

const Frame = styled(BaseScrollView, {
  name: 'ScrollView',
  // On Android the scroll view around this one would take every finger that moves up or down.
  nestedScrollEnabled: true,
  // On an iPhone the content would follow a finger that pulls its sheet down.
  bounces: false,
  // Otherwise the first press on a button only closes the keyboard.
  keyboardShouldPersistTaps: 'handled',
})

/**
 * Scrolls a part of a page, or what an overlay holds, also to what somebody types there; a whole page scrolls in its
 * `SizedScrollView`.
 */
export function ScrollView({
  ref,
  onLayout,
  ...props
}: GetProps<typeof Frame> & { ref?: Ref<PlatformScrollView> }) {
  const scroller = useRef<PlatformScrollView>(null)
  const { reveal, typing } = useFieldInSight(scroller)

  function follow(event: LayoutChangeEvent) {
    reveal()
    onLayout?.(event)
  }
  return <Frame ref={useComposedRefs(ref, scroller)} onLayout={follow} {...typing} {...props} />
}
