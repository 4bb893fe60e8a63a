import { useState } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { Path, Svg } from 'react-native-svg'

import { Box, Center, Column, Heading, Icon, keyStop, Text, useWindowDimensions, View } from '../../../kit'
import type { Location } from '../../engine'
import type { Point } from './compass'
import { ConfirmTravel } from './ConfirmTravel'
import { outlined } from './outlined'
import { nameSpace, placeNear, type MapScale } from './placeNear'
import { isFinger, pointerPlace } from './pointerPlace'
import { imagineTerrain } from './terrain'
import { TerrainPicture } from './TerrainPicture'
import { CoordinateTooltip } from './Tooltips'

interface MapVisualizationProps {
  /** Where the party is: kilometres east and north of the region's centre. */
  coordinates: readonly number[]
  locations?: Location[]
  currentRegionName?: string
  /** Without it nobody can travel. */
  onTravelSelect?: (x: number, y: number) => void
  /** Kilometres along each side. */
  regionSize?: number
  /** Kilometres between the lines of the grid. */
  gridSize?: number
}

const NOWHERE: Location[] = []

/** The map of one region: its places and the party on a square of land. */
export function MapVisualization({
  coordinates: [partyX, partyY],
  locations = NOWHERE,
  currentRegionName = '',
  onTravelSelect,
  regionSize = 200,
  gridSize = 50,
}: MapVisualizationProps) {
  const window = useWindowDimensions()
  const [side, setSide] = useState(Math.min(window.width, window.height) * 0.8)
  const [pointer, setPointer] = useState<Point>()
  const [target, setTarget] = useState<Point>()
  const [isAsking, setIsAsking] = useState(false)

  const scale: MapScale = {
    scale: side / regionSize,
    circle: Math.min(window.width, window.height) / regionSize / 2,
  }
  const places = locations.filter(({ region }) => region === currentRegionName)

  const half = regionSize / 2
  const share = (kilometres: number): `${number}%` => `${(kilometres / regionSize) * 100}%`
  const at = ({ x, y }: Point) => ({ left: share(x + half), top: share(half - y) })

  function pointOf(event: GestureResponderEvent): Point {
    const { right, down } = pointerPlace(event, side)
    return { x: Math.round(right * regionSize - half), y: Math.round(half - down * regionSize) }
  }
  function choose(point: Point) {
    setTarget({ x: point.x, y: point.y })
    setIsAsking(true)
  }
  function travel() {
    if (!target) return
    onTravelSelect?.(target.x, target.y)
    setIsAsking(false)
    setTarget(undefined)
  }

  const isOver = ({ x, y }: Point, reach: number) =>
    pointer !== undefined && Math.hypot(pointer.x - x, pointer.y - y) * scale.scale <= reach
  const hovered = places.find((place) => isOver(place, Math.max(6, place.radius * scale.circle)))
  const tip = isOver({ x: partyX, y: partyY }, 10)
    ? { x: partyX, y: partyY, text: `Your position: [${partyX}, ${partyY}]` }
    : hovered
      ? { ...hovered, text: describe(hovered) }
      : undefined

  return (
    <Column alignItems="center" gap="$2" width="100%">
      <Heading small textAlign="center" fontWeight="bold">
        {currentRegionName || 'Unknown Region'}
      </Heading>
      <View
        aria-label="Region map"
        accessible={false}
        width="100%"
        maxWidth={window.height * 0.9 - 150}
        aspectRatio={1}
        backgroundColor="#14181A"
        borderWidth={1}
        borderColor="$core4"
        borderRadius="$1"
        cursor={onTravelSelect ? 'crosshair' : 'default'}
        onLayout={({ nativeEvent }) => setSide(nativeEvent.layout.width)}
        onPress={
          onTravelSelect &&
          ((event: GestureResponderEvent) => {
            const point = pointOf(event)
            choose((isFinger(event) && placeNear(places, point, scale)) || point)
          })
        }
        onMouseMove={(event) => setPointer(pointOf(event as unknown as GestureResponderEvent))}
        onMouseLeave={() => setPointer(undefined)}
      >
        <Land region={currentRegionName} places={places} regionSize={regionSize} scale={scale} />
        <Grid step={gridSize / regionSize} />

        {places.map((place) => (
          <PlaceMarker
            key={place.name}
            place={place}
            circle={scale.circle}
            {...at(place)}
            onPress={onTravelSelect && (() => choose(place))}
          />
        ))}
        <Box position="absolute" width={0} height={0} {...at({ x: partyX, y: partyY })} pointerEvents="none">
          <Center position="absolute" left={-30} bottom={-8} width={60}>
            <Text small fontWeight="bold" marginBottom={2} {...outlined}>
              You
            </Text>
            <Svg width={12} height={16}>
              <Path d="M0 0H12L6 16Z" fill="#EF4444" stroke="#000000" strokeWidth={0.5} />
            </Svg>
          </Center>
        </Box>

        {tip && (
          // Opens towards the middle of the map, where there is room.
          <Column
            position="absolute"
            top={at(tip).top}
            {...(tip.x < 0 ? { left: at(tip).left } : { right: share(half - tip.x), alignItems: 'flex-end' })}
          >
            <CoordinateTooltip visible text={tip.text} />
          </Column>
        )}
        <Center position="absolute" top={8} right={8} pointerEvents="none" opacity={0.8}>
          <Icon name="compass" />
          <Text small fontWeight="bold">
            N
          </Text>
        </Center>
        {pointer && (
          <Text small position="absolute" left={8} bottom={8} pointerEvents="none" {...outlined}>
            Cursor: [{pointer.x}, {pointer.y}]
          </Text>
        )}
      </View>

      <ConfirmTravel open={isAsking} setOpen={setIsAsking} onTravel={travel}>
        Do you want to travel to coordinates [{target?.x ?? 0}, {target?.y ?? 0}]?
      </ConfirmTravel>
    </Column>
  )
}

const describe = ({ name, x, y, radius, complexityType }: Location) =>
  `${name}: [${x}, ${y}], Radius: ${radius}${complexityType ? `, Type: ${complexityType}` : ''}`

interface LandProps {
  region: string
  places: Location[]
  regionSize: number
  scale: MapScale
}

function Land({ region, places, regionSize, scale }: LandProps) {
  const percent = (pixels: number) => ((pixels / scale.scale) * 100) / regionSize
  const taken = places.map((place) => {
    const { width, bottom } = nameSpace(place, scale)
    const [x, y] = [
      percent((place.x + regionSize / 2) * scale.scale),
      percent((regionSize / 2 - place.y) * scale.scale),
    ]
    return { x, y: y + percent(bottom / 3), width: percent(width), height: percent(bottom * 1.4) }
  })
  return <TerrainPicture {...imagineTerrain(region, 36, taken)} />
}

/** Lines across and down; `step` is the share of the map between two of them. */
function Grid({ step }: { step: number }) {
  const count = step > 0 ? Math.min(100, Math.ceil(1 / step)) : 0
  return Array.from({ length: count }, (_, index): `${number}%` => `${index * step * 100}%`).map((place) => (
    <Box key={place} position="absolute" top={0} left={0} width="100%" height="100%" pointerEvents="none">
      <Box position="absolute" top={place} width="100%" height={1} backgroundColor="rgba(255,255,255,0.1)" />
      <Box position="absolute" left={place} width={1} height="100%" backgroundColor="rgba(255,255,255,0.1)" />
    </Box>
  ))
}

interface PlaceMarkerProps {
  place: Location
  circle: number
  left: `${number}%`
  top: `${number}%`
  onPress?: () => void
}

function PlaceMarker({ place, circle, left, top, onPress }: PlaceMarkerProps) {
  const diameter = place.radius * circle * 2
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
      <Center position="absolute" top={diameter + 3} width={200}>
        <Text extraSmall numberOfLines={1} {...outlined}>
          {place.name}
        </Text>
      </Center>
    </Center>
  )
}
