import { useEffect } from 'react'
import { BackHandler } from 'react-native'
import { useEvent } from 'tamagui'

import { noteOverlay } from './openOverlays'

/** The system's way out closes the overlay that opened last. */
export function useSystemBack(isOpen: boolean, close: () => void, isOfPage = false) {
  const closeNow = useEvent(close)

  useEffect(() => {
    if (!isOpen) return
    const forget = noteOverlay({ close: () => closeNow(), isOfPage })
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      closeNow()
      return true
    })
    return () => {
      forget()
      subscription.remove()
    }
  }, [isOpen, closeNow, isOfPage])
}
