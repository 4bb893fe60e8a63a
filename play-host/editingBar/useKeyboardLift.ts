import { useAnimatedKeyboard, useDerivedValue } from 'react-native-reanimated'

import { useKeyboardHeight } from '../../kit'

/** How far the on-screen keyboard reaches up. The system's report is exact, the animated height is early. */
export function useKeyboardLift() {
  const { keyboardHeight } = useKeyboardHeight()
  const { height } = useAnimatedKeyboard({ isStatusBarTranslucentAndroid: true })
  return useDerivedValue(() => Math.max(keyboardHeight, height.get()))
}
