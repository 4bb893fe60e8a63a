import { useEffect } from 'react'
import { useEvent } from 'tamagui'

/** Text fields keep their keys to themselves, so the page listens before they do. */
const early = true

/** One entry for each open overlay, the newest last. */
const ways: (() => void)[] = []

function onKeyDown(event: KeyboardEvent) {
  const close = ways.at(-1)
  if (event.key !== 'Escape' || event.isComposing || !close) return
  event.preventDefault()
  close()
}

/** In a browser the way out of an overlay is Escape; it closes the one that opened last. */
export function useSystemBack(isOpen: boolean, close: () => void) {
  const closeNow = useEvent(close)

  useEffect(() => {
    if (!isOpen) return
    const way = () => closeNow()
    ways.push(way)
    if (ways.length === 1) document.addEventListener('keydown', onKeyDown, early)
    return () => {
      ways.splice(ways.indexOf(way), 1)
      if (ways.length === 0) document.removeEventListener('keydown', onKeyDown, early)
    }
  }, [isOpen, closeNow])
}
