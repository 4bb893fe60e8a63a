import { useEffect } from 'react'
import { BackHandler } from 'react-native'
import { useEvent } from 'tamagui'

/**
 * The system's way out closes the overlay that opened last. What is a part of its page is found there again by those
 * who come back from another one.
 */
export function useSystemBack(isOpen: boolean, close: () => void, _isOfPage = false) {
  const closeNow = useEvent(close)

  useEffect(() => {
    if (!isOpen) return
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      closeNow()
      return true
    })
    return () => subscription.remove()
  }, [isOpen, closeNow])
}
