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
