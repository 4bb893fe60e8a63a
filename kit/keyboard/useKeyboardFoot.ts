import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isAndroid } from '../platform'
import { useKeyboardHeight } from './useKeyboardHeight'

/** What the keyboard takes of the window's foot. Android tells its height without the system's bar below it. */
export function useKeyboardFoot() {
  const { keyboardHeight } = useKeyboardHeight()
  const { bottom } = useSafeAreaInsets()
  return keyboardHeight > 0 && isAndroid ? keyboardHeight + bottom : keyboardHeight
}
