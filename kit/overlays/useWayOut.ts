import { NavigationContext } from 'expo-router/react-navigation'
import { use, useEffect } from 'react'
import { useEvent } from 'tamagui'

import { inBrowser } from '../platform'
import { useSystemBack } from './systemBack'

/**
 * Closes an open overlay by the system's back, and once another page covers its own: it would lie above that too.
 * VoiceOver has a gesture for it, of which the overlay's frame is told.
 */
export function useWayOut(isOpen: boolean, close: () => void) {
  const page = use(NavigationContext)
  const closeNow = useEvent(close)
  useSystemBack(isOpen, close)

  useEffect(
    () => (isOpen ? page?.addListener('blur', () => closeNow()) : undefined),
    [isOpen, page, closeNow],
  )
  return inBrowser ? {} : { onAccessibilityEscape: () => closeNow() }
}
