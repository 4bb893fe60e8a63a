import { useState } from 'react'
import type { GestureResponderEvent } from 'react-native'

import { Center, Column, Heading, Icon, Text, useWindowDimensions, View } from '../../../kit'
import type { Location } from '../../engine'
import type { Point } from './compass'
import { ConfirmTravel } from './ConfirmTravel'
import { Grid, Land } from './Ground'
import { PartyMarker, PlaceMarker } from './markers'
import { outlined } from './outlined'
import { placeNear, type MapScale } from './placeNear'
import { isFinger, pointerPlace } from './pointerPlace'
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
  const longestSide = window.height * 0.9 - 150
  const [side, setSide] = useState(Math.min(window.width, window.height) * 0.8)
  const [pointer, setPointer] = useState<Point>()
  const [target, setTarget] = useState<Point>()
  const [isAsking, setIsAsking] = useState(false)

  const scale: MapScale = {
    side,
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

  /** A finger doesn't hover. */
  function follow(event: unknown) {
    const moved = event as GestureResponderEvent
    if (!isFinger(moved)) setPointer(pointOf(moved))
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
        maxWidth={longestSide}
        // Phones and tablets take the height from the width before it is limited.
        maxHeight={longestSide}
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
        onPointerMove={follow}
        onPointerLeave={() => setPointer(undefined)}
      >
        <Land region={currentRegionName} places={places} regionSize={regionSize} scale={scale} />
        <Grid step={gridSize / regionSize} />

        {places.map((place) => (
          <PlaceMarker
            key={place.name}
            place={place}
            scale={scale}
            {...at(place)}
            onPress={onTravelSelect && (() => choose(place))}
          />
        ))}
        <PartyMarker {...at({ x: partyX, y: partyY })} />

        {tip && (
          // Opens towards the middle of the map, where there is room.
          <Column
            position="absolute"
            top={at(tip).top}
            marginTop={(tip.y + half) * scale.scale < 64 ? -96 : 0}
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
