import { Easing } from 'react-native-reanimated'

export const easing = Easing.bezier(0.5, 0.5, 0, 1)
export const opening = { duration: 500, easing }
