import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useState, type RefObject } from 'react'

const POLL = 50
const settled = {}

/**
 * A browser measures elements as they are drawn, so a list that appears while the app still zooms in is laid out
 * too wide. The result changes when the zoom is over; as a property of the list it makes it measure again.
 */
export function useZoomEnd<Item>(list: RefObject<FlashListRef<Item> | null>) {
  const [isSettled, setSettled] = useState(false)

  useEffect(() => {
    const isZoomed = () => {
      const element: HTMLElement | undefined = list.current?.getScrollableNode()
      return (
        element !== undefined && Math.abs(element.getBoundingClientRect().width - element.offsetWidth) > 0.5
      )
    }
    if (!isZoomed()) return
    const timer = setInterval(() => {
      if (isZoomed()) return
      clearInterval(timer)
      setSettled(true)
    }, POLL)
    return () => clearInterval(timer)
  }, [list])

  return isSettled ? settled : undefined
}
