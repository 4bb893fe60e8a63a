import type { GestureResponderEvent } from 'react-native'

import { inBrowser } from '../platform'

/**
 * On phones a touch that nobody takes climbs React's tree, up to the card or row that has opened the overlay. The frame
 * doesn't take it either: nothing scrolls while a view around it has the finger.
 */
export const ownTouches = inBrowser
  ? undefined
  : {
      onStartShouldSetResponder(event?: GestureResponderEvent) {
        event?.stopPropagation()
        return false
      },
    }

/**
 * Sets an open overlay apart from the page behind it. Only a browser may focus the frame itself: on a phone that
 * would make one element of all that it holds, and a screen reader couldn't reach the buttons.
 */
export const overlayFrame = (isOpen: boolean) =>
  inBrowser ? { 'aria-modal': true, tabIndex: isOpen ? 0 : -1 } : { accessibilityViewIsModal: isOpen }
