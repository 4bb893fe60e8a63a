import type { GestureResponderEvent } from 'react-native'

/** Where a press lies in a square of this many points, in shares of its sides. */
export const pointerPlace = ({ nativeEvent }: GestureResponderEvent, side: number) => ({
  right: nativeEvent.locationX / side,
  down: nativeEvent.locationY / side,
})

export const isFinger = (_event: GestureResponderEvent) => true
