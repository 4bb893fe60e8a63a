import { useLayoutEffect, useReducer } from 'react'
import { create } from 'zustand'

import { closeKeyboard } from '../keyboard/closeKeyboard'
import { inBrowser } from '../platform'
import { toaster } from '../toasts/toastStore'
import './keepContext'

let newest = 100_000

/** Those in which something lies. */
const useTaken = create<{ layers: readonly number[] }>(() => ({ layers: [] }))

/** Overlays lie in the order in which they opened, whichever screen or overlay they were opened from. */
export function useLayer(isOpen: boolean) {
  const [layer, moveTo] = useReducer((_: number, next: number) => next, newest)

  useLayoutEffect(() => {
    if (!isOpen) return
    // A phone's keyboard lies above them all. Now, since later a field of the overlay's own may have it.
    if (!inBrowser) closeKeyboard()
    toaster.makeRoom()
    const top = (newest += 10)
    useTaken.setState(({ layers }) => ({ layers: [...layers, top] }))
    moveTo(top)
    return () => useTaken.setState(({ layers }) => ({ layers: layers.filter((layer) => layer !== top) }))
  }, [isOpen])

  return layer
}

/** Tells later whether anything lies there that has opened since. */
export function noteLayers() {
  const highest = newest
  return () => useTaken.getState().layers.some((layer) => layer > highest)
}

/** Whether an overlay is open above that layer. All pages lie in the lowest. */
export const useIsCovered = (layer = 0) => useTaken(({ layers }) => layers.some((each) => each > layer))
