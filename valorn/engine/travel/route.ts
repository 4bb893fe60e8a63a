import { random } from '../host'
import type { GameState } from '../records/gameState'
import type { DetectedIntent } from '../records/intent'
import type { Region } from '../records/place'
import type { WorldState } from '../world/worldState'
import {
  findLocationByName,
  findPlaceMeant,
  findRegionByName,
  getCoordinatesInDirection,
  getDistance,
} from './map'

export type Coordinates = [x: number, y: number]

/** A point of the map, measured from the centre of a region. */
export interface Position {
  region: Region
  point: Coordinates
}

/** The place named, else the point in the direction given, measured from the centre of the start's region. */
export function findTarget(
  { locations, regions }: GameState,
  { worldConfig }: WorldState,
  { location, direction, distance }: DetectedIntent,
  { region, point }: Position,
): Coordinates | undefined {
  const { regionSize, avgTravelDistance } = worldConfig.locationSettings
  const place = findPlaceMeant(locations, location)
  if (place?.region === region.name) return [place.x, place.y]

  const placeRegion = place && findRegionByName(regions, place.region)
  if (placeRegion) {
    const { x, y } = placeRegion
    return [place.x + regionSize * (x - region.x), place.y + regionSize * (y - region.y)]
  }
  if (direction === undefined) return undefined
  return getCoordinatesInDirection(...point, direction, distance ?? avgTravelDistance)
}

/** In kilometres. A world may place its regions any distance apart, and a journey takes a step for each of them. */
const longestJourney = 100_000

/** Each kilometre may interrupt the journey, once the party has left the place it started from behind. */
export function walkUntilStopped(
  { locations, partyState }: GameState,
  { worldConfig }: WorldState,
  plannedDistance: number,
) {
  const { avgTravelDistance, minTravelDistance } = worldConfig.locationSettings
  const radius = findLocationByName(locations, partyState.currentLocation)?.radius ?? 0
  let distance = 0
  while (distance < Math.min(plannedDistance, longestJourney)) {
    distance++
    const isInterrupted = random() < 1 / avgTravelDistance
    if (isInterrupted && distance >= radius + minTravelDistance) return { distance, stoppedEarly: true }
  }
  return { distance, stoppedEarly: false }
}

/** Goes on into the neighbouring regions, up to the edge of the known map. */
export function crossRegions(
  { regions, partyState }: GameState,
  { worldConfig }: WorldState,
  start: Position,
  direction: number,
  distance: number,
): Position & { distance: number } {
  const { regionSize } = worldConfig.locationSettings
  const [low, high] = [-Math.ceil(regionSize / 2), Math.floor(regionSize / 2)]
  /** Regions to go on by: -1, 0 or 1. */
  const getStep = (value: number) => Number(value > high) - Number(value < low)

  let region = start.region
  let [x, y] = getCoordinatesInDirection(...start.point, direction, distance)
  while (getStep(x) !== 0 || getStep(y) !== 0) {
    const [stepX, stepY] = [getStep(x), getStep(y)]
    const next = Object.values(regions).find(
      (other) =>
        other.realm === partyState.currentRealm &&
        other.x === region.x + stepX &&
        other.y === region.y + stepY,
    )
    if (!next) {
      const point: Coordinates = [clamp(x, low, high), clamp(y, low, high)]
      const fromStart: Coordinates = [
        point[0] + regionSize * (region.x - start.region.x),
        point[1] + regionSize * (region.y - start.region.y),
      ]
      return { region, point, distance: getDistance(start.point, fromStart) }
    }
    region = next
    x -= stepX * regionSize
    y -= stepY * regionSize
  }
  return { region, point: [x, y], distance }
}

function clamp(value: number, low: number, high: number) {
  return Math.min(high, Math.max(low, value))
}
