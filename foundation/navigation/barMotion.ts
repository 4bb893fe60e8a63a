import { Extrapolation, interpolate } from 'react-native-reanimated'

/** Shown from the start (false), or only once the page has scrolled: from its top (true) or from an offset. */
export type RevealOnScroll = boolean | number

interface SubBar {
  height: number
  /** The scroll offsets between which the sub bar goes from shown to hidden. */
  floor: number
  ceiling: number
}

/** `value` on its way from the first point to the second, as a number from `start` to `end`. */
function between(value: number, points: [number, number], start = 0, end = 1) {
  'worklet'
  return interpolate(value, points, [start, end], Extrapolation.CLAMP)
}

export function backgroundOpacity(scrollY: number, transitionDistance: number) {
  'worklet'
  return transitionDistance === 0 ? 1 : between(scrollY, [0, transitionDistance])
}

const revealStart = (reveal: RevealOnScroll) => {
  'worklet'
  return typeof reveal === 'number' ? reveal : 0
}

export function titleLook(scrollY: number, reveal: RevealOnScroll) {
  'worklet'
  const start = revealStart(reveal)
  const shown = reveal ? between(scrollY, [start, start + 50]) : 1
  return { opacity: shown, transform: [{ translateY: 24 * (1 - shown) }] }
}

/** How far the sub bar is hidden: 0 in place, 1 gone. */
export function subBarProgress(scrollY: number, { height, floor, ceiling }: SubBar, reveal: RevealOnScroll) {
  'worklet'
  const start = revealStart(reveal)
  return reveal
    ? between(scrollY, [start, start + 2 * height], 1, 0)
    : between(scrollY, [Math.max(floor, 0), ceiling < 0 ? height : ceiling])
}

/** How far the sub bar is hidden by the page's distance from an offset where it shows. */
export function distanceProgress(scrollY: number, offset: number, height: number) {
  'worklet'
  return between(Math.abs(scrollY - offset), [0, Math.max(height, 1)])
}

/** It fades faster than it slides, and gives up touches and its place in front as soon as it leaves. */
export function subBarLook(progress: number, height: number) {
  'worklet'
  return {
    opacity: between(progress, [0, 0.5], 1, 0),
    zIndex: progress < 0.1 ? 1 : 0,
    pointerEvents: progress > 0.05 ? ('none' as const) : ('auto' as const),
    transform: [{ translateY: -progress * height }],
  }
}
