import type { SharedValue } from 'react-native-reanimated'

export function LoadingBar(_props: { progress: SharedValue<number>; width?: number }) {
  return null
}
