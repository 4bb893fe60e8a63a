import { createAnimations } from '@tamagui/animations-reanimated'
import { Easing } from 'react-native-reanimated'

const curve = Easing.bezierFn(0.5, 0.5, 0, 1)

/** A frame may be older than the animation that it begins. */
function easing(part: number) {
  'worklet'
  return curve(Math.max(0, part))
}

const timing = (duration: number) => ({ type: 'timing' as const, duration, easing })

/** Ends a spring once what is left of it can't be seen; until then whatever leaves with it stays mounted. */
const spring = <Parameters>(parameters: Parameters) => ({
  type: 'spring' as const,
  energyThreshold: 1e-4,
  ...parameters,
})

export const animations = createAnimations({
  bouncy: spring({ damping: 10, mass: 0.9, stiffness: 100 }),
  lazy: spring({ damping: 20, stiffness: 60 }),
  quick: spring({ damping: 20, mass: 1.2, stiffness: 250 }),
  switch: timing(300),
  ease100: timing(100),
  ease: timing(450),
  ease450: timing(450),
  ease500: timing(500),
  liquid: spring({ damping: 15, mass: 1, stiffness: 100 }),
  gameplaySwitch: spring({ damping: 50, mass: 0.5, stiffness: 250 }),
})
