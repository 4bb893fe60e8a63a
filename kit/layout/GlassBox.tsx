import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

interface GlassBoxProps {
  children?: ReactNode
  safeAreaTop?: boolean
  safeAreaBottom?: boolean
  style?: StyleProp<ViewStyle>
  /** A blur strength; the backdrop is flat on every device. */
  intensity?: number
}

const glass = { backgroundColor: 'rgba(0,0,0,0.88)' }

export function GlassBox({ children, safeAreaTop, safeAreaBottom, style }: GlassBoxProps) {
  const { top, bottom } = useSafeAreaInsets()
  const edges = {
    ...(safeAreaTop && { paddingTop: Math.max(top, 16) }),
    ...(safeAreaBottom && { paddingBottom: Math.max(bottom, 16) }),
  }
  return <View style={[glass, edges, style]}>{children}</View>
}
