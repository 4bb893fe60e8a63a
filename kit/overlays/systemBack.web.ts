import { useEffect } from 'react'
import { useEvent } from 'tamagui'

/** Text fields keep their keys to themselves, so the page listens before they do. */
const early = true

interface Way {
  close: () => void
  isOfPage: boolean
}

/** One entry for each open overlay, the newest last. */
const ways: Way[] = []

function onKeyDown(event: KeyboardEvent) {
  const way = ways.at(-1)
  if (event.key !== 'Escape' || event.isComposing || !way) return
  event.preventDefault()
  way.close()
}

/** For whoever is led to another page from outside: above that nothing may stay open. */
export const closeOverlays = () => [...ways].reverse().forEach(({ close, isOfPage }) => isOfPage || close())

function listen() {
  document.addEventListener('keydown', onKeyDown, early)
  // A step through the browser's history.
  window.addEventListener('popstate', closeOverlays)
}

function stopListening() {
  document.removeEventListener('keydown', onKeyDown, early)
  window.removeEventListener('popstate', closeOverlays)
}

/** In a browser the way out of an overlay is Escape, which closes the one that opened last, or a step back. */
export function useSystemBack(isOpen: boolean, close: () => void, isOfPage = false) {
  const closeNow = useEvent(close)

  useEffect(() => {
    if (!isOpen) return
    const way = { close: () => closeNow(), isOfPage }
    ways.push(way)
    if (ways.length === 1) listen()
    return () => {
      ways.splice(ways.indexOf(way), 1)
      if (ways.length === 0) stopListening()
    }
  }, [isOpen, closeNow, isOfPage])
}
