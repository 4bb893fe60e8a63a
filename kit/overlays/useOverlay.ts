import { useFocusReturn } from './focusVisit'
import { ownTouches } from './overlayFrame'
import { useArrival } from './useArrival'
import { useWayOut } from './useWayOut'

/** What menus, lists and dialogs do alike while they are open. `frameProps` go to the view that holds all the rest. */
export function useOverlay(isOpen: boolean, close: () => void, name?: string) {
  const wayOut = useWayOut(isOpen, close)
  const arrival = useArrival(isOpen, name)
  const returnFocus = useFocusReturn(isOpen)
  return { frameProps: { ...ownTouches, ...wayOut, ...arrival }, returnFocus }
}
