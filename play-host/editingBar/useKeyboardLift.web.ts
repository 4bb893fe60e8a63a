import { useSharedValue } from 'react-native-reanimated'

/** A browser keeps the page clear of its keyboard. */
export const useKeyboardLift = () => useSharedValue(0)
