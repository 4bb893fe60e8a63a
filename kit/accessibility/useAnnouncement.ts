import { useEffect } from 'react'
import { AccessibilityInfo } from 'react-native'

import { inBrowser } from '../platform'

/** Has phones' screen readers say a text as it appears. Browsers read alerts by themselves. */
export function useAnnouncement(text: string) {
  useEffect(() => {
    if (inBrowser || !text) return
    // After the button that brought it, which is being read just then.
    AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true })
  }, [text])
}
