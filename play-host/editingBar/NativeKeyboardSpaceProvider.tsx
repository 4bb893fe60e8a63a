import { useEffect, useState } from 'react'
import type { RefObject } from 'react'
import { Keyboard } from 'react-native'

import { storageWrite } from '../webView/handoverScripts'
import type { HostedPageHandle } from '../webView/hostedPageProps'

interface NativeKeyboardSpaceProviderProps {
  gameScreen: RefObject<HostedPageHandle | null>
  /** Added to the keyboard's height; the first one stays. */
  offset?: number
}

/** Tells the page when the on-screen keyboard comes and goes, and how much of the page it covers. */
export function NativeKeyboardSpaceProvider({ gameScreen, offset = 0 }: NativeKeyboardSpaceProviderProps) {
  const [firstOffset] = useState(offset)

  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
        const height = endCoordinates.height + firstOffset
        gameScreen.current?.runScript(storageWrite(['keyboardHeight', String(height)]))
        gameScreen.current?.post('keyboardDidShow')
      }),
      Keyboard.addListener('keyboardDidHide', () => gameScreen.current?.post('keyboardDidHide')),
    ]
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [gameScreen, firstOffset])

  return null
}
