import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import type { SharedValue } from 'react-native-reanimated'

interface LoadingBarProps {
  /** From 0 to 1. */
  progress: SharedValue<number>
  width?: number
}

export function LoadingBar({ progress, width = 192 }: LoadingBarProps) {
  const fill = useAnimatedStyle(() => ({ width: `${progress.get() * 100}%` }))
  return (
    <View style={[styles.track, { width }]}>
      <Animated.View style={[styles.fill, fill]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: {
    height: 2,
    marginVertical: 8,
    borderRadius: 72,
    overflow: 'hidden',
    backgroundColor: 'rgba(199,231,255,0.13)',
  },
  fill: { height: '100%', backgroundColor: 'rgba(255,255,255,0.5)' },
})
