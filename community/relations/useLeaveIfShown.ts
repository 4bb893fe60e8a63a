import { useNavigation } from 'expo-router'

import { useLeavePage } from '../../foundation/paths/useLeavePage'

/** Leaves this page, unless another one lies on it by now. */
export function useLeaveIfShown() {
  const navigation = useNavigation()
  const leave = useLeavePage()
  return () => {
    if (navigation.isFocused()) leave()
  }
}
