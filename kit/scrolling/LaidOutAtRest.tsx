import { useFlashListContext } from '@shopify/flash-list'
import { useEffect, useRef } from 'react'
import { View } from 'react-native'

import { inBrowser } from '../platform'

/**
 * The footer of a list in a dialog. In a browser the list measures itself as it is drawn, which is too small
 * while the dialog still grows into place: once it rests, the list is laid out again.
 */
export function LaidOutAtRest() {
  const list = useFlashListContext()
  const line = useRef<View>(null)

  useEffect(() => {
    if (!inBrowser) return
    let framesAtRest = 0
    let frame = requestAnimationFrame(function look() {
      framesAtRest = isDrawnInFull(line.current) ? framesAtRest + 1 : 0
      if (framesAtRest < 3) frame = requestAnimationFrame(look)
      else list?.layout()
    })
    return () => cancelAnimationFrame(frame)
  }, [list])

  return <View ref={line} />
}

function isDrawnInFull(view: unknown) {
  const element = view as HTMLElement
  return Math.abs(element.getBoundingClientRect().width - element.offsetWidth) < 1
}
