import { useLayoutEffect, useReducer } from 'react'

import './keepContext'

let newest = 100_000

/** Those in which something lies. */
const taken = new Set<number>()

/** Overlays lie in the order in which they opened, whichever screen or overlay they were opened from. */
export function useLayer(isOpen: boolean) {
  const [layer, moveTo] = useReducer((_: number, next: number) => next, newest)

  useLayoutEffect(() => {
    if (!isOpen) return
    const top = (newest += 10)
    taken.add(top)
    moveTo(top)
    return () => void taken.delete(top)
  }, [isOpen])

  return layer
}

/** Tells later whether anything lies there that has opened since. */
export function noteLayers() {
  const highest = newest
  return () => [...taken].some((layer) => layer > highest)
}
