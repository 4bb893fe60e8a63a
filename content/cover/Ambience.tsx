import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'

import { Image, LinearGradient } from '../../kit'
import { ambienceOpacity } from './coverMotion'

interface AmbienceProps {
  /** The cover's address, without a variant. */
  url: string
  scrollProgress: SharedValue<number>
}

/** Fills a wide page with the colours of its cover, until the page has scrolled past it. */
export function Ambience({ url, scrollProgress }: AmbienceProps) {
  const fading = useAnimatedStyle(() => ({ opacity: ambienceOpacity(scrollProgress.get()) }))
  return (
    <Animated.View style={[styles.layer, fading]} aria-hidden>
      <Image
        src={`${url}/blur30`}
        alt="Ambience"
        position="absolute"
        top={-256}
        width="100%"
        height="100%"
        scale={5}
        opacity={0.58}
      />
      <LinearGradient position="absolute" inset={0} colors={['rgba(0,0,0,0.659)', 'rgb(0,0,0)']} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
})
