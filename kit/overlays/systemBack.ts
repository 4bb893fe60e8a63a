import { useEffect } from 'react'
import { BackHandler } from 'react-native'
import { useEvent } from 'tamagui'

interface Way {
  close: () => void
  isOfPage: boolean
}

/** One entry for each open overlay, the newest last. */
const ways: Way[] = []

/** For whoever is led to another page from outside: above that nothing may stay open. */
export const closeOverlays = () => [...ways].reverse().forEach(({ close, isOfPage }) => isOfPage || close())

/**
 * The system's way out closes the overlay that opened last. What is a part of its page is found there again by those
 * who come back from another one.
 */
export function useSystemBack(isOpen: boolean, close: () => void, isOfPage = false) {
  const closeNow = useEvent(close)

  useEffect(() => {
    if (!isOpen) return
    const way = { close: () => closeNow(), isOfPage }
    ways.push(way)
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      closeNow()
      return true
    })
    return () => {
      ways.splice(ways.indexOf(way), 1)
      subscription.remove()
    }
  }, [isOpen, closeNow, isOfPage])
}
