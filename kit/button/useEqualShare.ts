import { useWindowDimensions } from 'tamagui'

/**
 * Makes buttons side by side equally wide. Where the device's letters are larger, a long label takes the room that the shorter
 * ones leave.
 */
export function useEqualShare() {
  const { fontScale } = useWindowDimensions()
  return fontScale > 1 ? { flexGrow: 1, paddingHorizontal: 4 } : { flex: 1, paddingHorizontal: 0 }
}
