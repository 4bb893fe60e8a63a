import { Extrapolation, interpolate } from 'react-native-reanimated'

/** The section's height, and the scroll distance over which it gives way to the page below. */
export const carouselMaxHeight = 464

/** How far the strip has been swiped past a page, in pages; 0 with the page at rest. */
function pagesPast(scrollX: number, index: number, width: number) {
  'worklet'
  return scrollX / width - index
}

/** The text is gone before the next one shows. */
export function slideLook(scrollX: number, index: number, width: number) {
  'worklet'
  return { opacity: interpolate(pagesPast(scrollX, index, width), [-0.25, 0, 0.25], [0, 1, 0]) }
}

export function dotLook(scrollX: number, index: number, width: number) {
  'worklet'
  const past = pagesPast(scrollX, index, width)
  return {
    opacity: interpolate(past, [-1, 0, 1], [0.2, 1, 0.2], Extrapolation.CLAMP),
    transform: [{ scale: interpolate(past, [-1, 0, 1], [0.8, 1, 0.8], Extrapolation.CLAMP) }],
  }
}

/** Pictures blend into each other and lag behind the swipe. */
export function backdropLook(scrollX: number, index: number, width: number) {
  'worklet'
  const past = pagesPast(scrollX, index, width)
  return {
    opacity: interpolate(past, [-1, 0, 1], [0, 1, 0]),
    transform: [{ translateX: interpolate(past, [-1, 0, 1], [50, 0, -50]) }, { scale: 1.3 }],
  }
}

/** The backdrop rises at a little under half the speed of the page in front of it. */
export function parallax(scrollY: number) {
  'worklet'
  return { transform: [{ translateY: interpolate(scrollY, [0, carouselMaxHeight], [0, 256]) }] }
}

export function fadeWithPage(scrollY: number) {
  'worklet'
  return { opacity: interpolate(scrollY, [0, carouselMaxHeight], [1, 0]) }
}
