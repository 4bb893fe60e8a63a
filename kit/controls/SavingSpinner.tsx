import { useEffect } from 'react'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'
import { View } from 'tamagui'

export function SavingSpinner() {
  const angle = useSharedValue(0)

  useEffect(() => {
    angle.set(withRepeat(withTiming(360, { duration: 750, easing: Easing.linear }), -1))
    return () => cancelAnimation(angle)
  }, [angle])

  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }))

  return (
    <View width="$2" height="$2">
      <Animated.View style={[ring, turned]} />
    </View>
  )
}

const ring = {
  width: 16,
  height: 16,
  borderWidth: 2,
  borderRadius: 8,
  borderColor: '#272C30',
  borderTopColor: '#828A92',
}
