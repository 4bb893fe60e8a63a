import { useLayoutEffect, useReducer } from 'react'

import './keepContext'

let newest = 100_000
const riseToTop = () => (newest += 10)

/** Overlays lie in the order in which they opened, whichever screen or overlay they were opened from. */
export function useLayer(isOpen: boolean) {
  const [layer, rise] = useReducer(riseToTop, newest)

  useLayoutEffect(() => {
    if (isOpen) rise()
  }, [isOpen])

  return layer
}
