import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useRef, useState, type Ref } from 'react'
import { useComposedRefs } from 'tamagui'

/**
 * The properties by which a list is laid out again after a zoom. A browser measures elements as they are drawn, so
 * whatever a list shows anew while the app or a dialog still grows into place comes out too wide or too narrow.
 */
export function useLayoutAtRest<Item>(ref?: Ref<FlashListRef<Item>>) {
  const list = useRef<FlashListRef<Item>>(null)
  const composedRef = useComposedRefs(ref, list)
  // Any new object makes the list measure again.
  const [overrideProps, setOverrideProps] = useState({})
  const frame = useRef(0)
  useEffect(() => () => cancelAnimationFrame(frame.current), [])

  function isZoomed() {
    const element: HTMLElement | undefined = list.current?.getScrollableNode()
    return (
      element !== undefined && Math.abs(element.getBoundingClientRect().width - element.offsetWidth) > 0.5
    )
  }

  function awaitRest() {
    frame.current = requestAnimationFrame(() => {
      if (isZoomed()) return awaitRest()
      frame.current = 0
      setOverrideProps({})
    })
  }

  return {
    ref: composedRef,
    overrideProps,
    onCommitLayoutEffect: () => {
      if (frame.current === 0 && isZoomed()) awaitRest()
    },
  }
}
