import type { GestureResponderEvent } from 'react-native'

/** Where a press lies in a square of this many points, in shares of its sides. */
export const pointerPlace = ({ nativeEvent }: GestureResponderEvent, side: number) => ({
  right: nativeEvent.locationX / side,
  down: nativeEvent.locationY / side,
})

export const isFinger = (_event: GestureResponderEvent) => true

export interface PlaceWithin {
  left: number
  top: number
  /** What is free beneath it. */
  below: number
}

/** Only a mouse comes to an element without pressing it. */
export const placeWithin = (_around: unknown, _event: object): PlaceWithin | undefined => undefined
