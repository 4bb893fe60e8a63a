import type { GestureResponderEvent } from 'react-native'

interface PointerHappening {
  currentTarget: unknown
  nativeEvent: object
}

/** Where a press or a move of the mouse lies in its element, in shares of its sides. */
export function pointerPlace({ currentTarget, nativeEvent }: PointerHappening) {
  const { clientX, clientY } = nativeEvent as MouseEvent
  const { left, top, width, height } = (currentTarget as Element).getBoundingClientRect()
  return { right: (clientX - left) / width, down: (clientY - top) / height }
}

export const isFinger = ({ nativeEvent }: GestureResponderEvent) =>
  (nativeEvent as unknown as PointerEvent).pointerType === 'touch'

/** Where the element that the mouse came to lies in the one around it, in pixels. */
export function placeWithin(around: Element, { currentTarget }: PointerHappening) {
  const outer = around.getBoundingClientRect()
  const { left, top, bottom } = (currentTarget as Element).getBoundingClientRect()
  return { left: left - outer.left, top: top - outer.top, below: outer.bottom - bottom }
}
