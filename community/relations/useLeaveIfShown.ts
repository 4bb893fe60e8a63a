import { useNavigation } from 'expo-router'

import { globalModalsState } from '../../foundation/modals/modalState'
import { useLeavePage } from '../../foundation/paths/useLeavePage'

/** Leaves this page, unless another one or an unsent report lies on it by now. */
export function useLeaveIfShown() {
  const navigation = useNavigation()
  const leave = useLeavePage()
  return () => {
    const { reportUserModalState } = globalModalsState.getState()
    if (navigation.isFocused() && !reportUserModalState) leave()
  }
}
