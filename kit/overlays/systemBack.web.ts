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

/** Stepping through the browser's history leads to another page, above which nothing may stay open. */
const onPopState = () => [...ways].reverse().forEach(({ close, isOfPage }) => isOfPage || close())

function listen() {
  document.addEventListener('keydown', onKeyDown, early)
  window.addEventListener('popstate', onPopState)
}

function stopListening() {
  document.removeEventListener('keydown', onKeyDown, early)
  window.removeEventListener('popstate', onPopState)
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
