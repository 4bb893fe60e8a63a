import { useLayoutEffect, useState } from 'react'

const firstLayer = 100_000

let newest = firstLayer
let openOverlays = 0

/** Overlays lie in the order in which they opened, whichever screen or overlay they were opened from. */
export function useLayer(isOpen: boolean) {
  const [layer, setLayer] = useState(firstLayer)

  useLayoutEffect(() => {
    if (!isOpen) return
    openOverlays += 1
    newest += 10
    setLayer(newest)
    return () => {
      openOverlays -= 1
      if (openOverlays === 0) newest = firstLayer
    }
  }, [isOpen])

  return layer
}
