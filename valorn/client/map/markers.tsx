/*
 * Draws what stands on a region's map: a circle with a name for each place, and an arrow for the
 * party. Both are positioned by percentages from their parent and let presses through to the map
 * beneath.
 */
import { Path, Svg } from 'react-native-svg'

import { Box, Center, keyStop, Text } from '../../../kit'
import type { Location } from '../../engine'
import { outlined } from './outlined'
import { nameSpace, type MapScale } from './placeNear'

interface PlaceMarkerProps {
  place: Location
  scale: MapScale
  left: `${number}%`
  top: `${number}%`
  /**
   * Serves the keyboard and the button role only, as the marker takes no pointer events.
   */
  onPress?: () => void
}

export function PlaceMarker({ place, scale, left, top, onPress }: PlaceMarkerProps) {
  // A radius of 5 at 1.6 pixels per kilometre gives 16. The negative margin of half of it puts the
  // centre on left and top.
  const diameter = place.radius * scale.circle * 2
  // Its top counts from the circle's centre, so half the diameter is added below, less 1 for the
  // border.
  const name = nameSpace(place, scale)
  const isSimple = place.complexityType === 'simple'
  return (
    <Center
      position="absolute"
      left={left}
      top={top}
      width={diameter}
      height={diameter}
      margin={-diameter / 2}
      borderRadius={diameter}
      borderWidth={1}
      borderColor={isSimple ? '#22C55E' : '#3B82F6'}
      backgroundColor={isSimple ? 'rgba(34,197,94,0.3)' : 'rgba(59,130,246,0.3)'}
      // The map itself takes the presses, so that a finger needn't hit such a small thing.
      pointerEvents="none"
      {...(onPress && { role: 'button', 'aria-label': place.name, ...keyStop(onPress) })}
    >
      <Center position="absolute" top={diameter / 2 + name.top - 1} width={200} x={name.middle}>
        <Text extraSmall numberOfLines={1} {...outlined}>
          {place.name}
        </Text>
      </Center>
    </Center>
  )
}

/** An arrow that points down to where the party is. */
export const PartyMarker = (place: { left: `${number}%`; top: `${number}%` }) => (
  <Box position="absolute" width={0} height={0} {...place} pointerEvents="none">
    <Center position="absolute" left={-30} bottom={-8} width={60}>
      <Text small fontWeight="bold" marginBottom={2} {...outlined}>
        You
      </Text>
      <Svg width={12} height={16}>
        <Path d="M0 0H12L6 16Z" fill="#EF4444" stroke="#000000" strokeWidth={0.5} />
      </Svg>
    </Center>
  </Box>
)
