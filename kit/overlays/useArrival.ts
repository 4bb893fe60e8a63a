import { useEffect, useRef, type Ref } from 'react'
import { AccessibilityInfo, Platform } from 'react-native'
import type { TamaguiElement } from 'tamagui'

/** By then an overlay stands in its place. */
const opening = 500

/** Leads phones' screen readers into an overlay that opens: on iOS to the first thing in its frame, on Android by its name. */
export function useArrival(isOpen: boolean, name = 'Dialog'): { ref?: Ref<TamaguiElement> } {
  const frame = useRef<TamaguiElement>(null)

  useEffect(() => {
    if (!isOpen || Platform.OS === 'web') return
    const timer = setTimeout(() => {
      if (Platform.OS === 'android') AccessibilityInfo.announceForAccessibility(name)
      else if (frame.current) AccessibilityInfo.sendAccessibilityEvent(frame.current as never, 'focus')
    }, opening)
    return () => clearTimeout(timer)
  }, [isOpen, name])

  return Platform.OS === 'ios' ? { ref: frame } : {}
}
