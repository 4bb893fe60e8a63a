import { useEffect } from 'react'
import { useEvent } from 'tamagui'

import { closeOverlays, newestOverlay, noteOverlay } from './openOverlays'

/** Text fields keep their keys to themselves, so the page listens before they do. */
const early = true

function onKeyDown(event: KeyboardEvent) {
  const overlay = newestOverlay()
  if (event.key !== 'Escape' || event.isComposing || !overlay) return
  event.preventDefault()
  overlay.close()
}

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
    if (!newestOverlay()) listen()
    const forget = noteOverlay({ close: () => closeNow(), isOfPage })
    return () => {
      forget()
      if (!newestOverlay()) stopListening()
    }
  }, [isOpen, closeNow, isOfPage])
}
