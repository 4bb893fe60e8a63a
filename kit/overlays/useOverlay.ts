import { inBrowser } from '../platform'
import { useFocusReturn } from './focusVisit'
import { ownTouches } from './overlayFrame'
import { useArrival } from './useArrival'
import { useIsCovered } from './useLayer'
import { useWayOut } from './useWayOut'

/** What menus, lists and dialogs do alike while they are open. `frameProps` go to the view that holds all the rest. */
export function useOverlay(layer: number, isOpen: boolean, close: () => void, name?: string) {
  const wayOut = useWayOut(isOpen, close)
  const arrival = useArrival(isOpen, name)
  const returnFocus = useFocusReturn(isOpen)
  const isCovered = useIsCovered(layer)
  // Phones' screen readers would go on reading the sheet beneath a list that it has opened.
  const quiet = !inBrowser && { 'aria-hidden': isCovered }
  return { frameProps: { ...ownTouches, ...wayOut, ...arrival, ...quiet }, returnFocus }
}
