import { inBrowser } from '../platform'

/** On phones a touch that nobody takes climbs React's tree, up to the card or row that has opened the overlay. */
export const ownTouches = inBrowser ? undefined : { onStartShouldSetResponder: () => true }

/**
 * Sets an open overlay apart from the page behind it. Only a browser may focus the frame itself: on a phone that
 * would make one element of all that it holds, and a screen reader couldn't reach the buttons.
 */
export const overlayFrame = (isOpen: boolean) =>
  inBrowser ? { 'aria-modal': true, tabIndex: isOpen ? 0 : -1 } : { accessibilityViewIsModal: isOpen }
