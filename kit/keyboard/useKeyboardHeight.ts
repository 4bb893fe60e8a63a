import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

/** The on-screen keyboard's height in pixels, 0 while it is hidden. */
export function useKeyboardHeight() {
  const [keyboardHeight, setKeyboardHeight] = useState(0)

  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', (event) => setKeyboardHeight(event.endCoordinates.height)),
      Keyboard.addListener('keyboardDidHide', () => setKeyboardHeight(0)),
    ]
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [])

  return { keyboardHeight }
}
