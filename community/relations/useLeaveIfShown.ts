import { globalModalsState } from '../../foundation/modals/modalState'
import { useLeavePage } from '../../foundation/paths/useLeavePage'

/** Leaves this page, unless an unsent report lies on it by now. */
export function useLeaveIfShown() {
  const leave = useLeavePage()
  return () => {
    if (!globalModalsState.getState().reportUserModalState) leave()
  }
}
