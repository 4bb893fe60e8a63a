import { findEntry } from '../characters/names'
import { getEntry } from '../records/entries'
import type { GameState, PartyState } from '../records/gameState'
import type { Location, Realm, Region } from '../records/place'
import { roundDown, roundHalfUp } from '../rounding'
import { getActionResults, getIntents, isSuccessful } from '../turn/turnRecords'

// Coordinates are kilometres east and north of a region's centre. Bearings are degrees from north, clockwise.

/** East, then north. */
export type Point = readonly (number | undefined)[]

const directions = ['north', 'northeast', 'east', 'southeast', 'south', 'southwest', 'west', 'northwest']

/** The place, region or realm under this key, else the first whose own name it is. */
function findByName<Place extends { name: string }>(
  places: Record<string, Place> | undefined,
  name: string | undefined,
): Place | undefined {
  return getEntry(places, name) ?? Object.values(places ?? {}).find((place) => place.name === name)
}

export const findLocationByName = findByName<Location>
export const findRegionByName = findByName<Region>
export const findRealmByName = findByName<Realm>

/** The place that an intent names. Players and the AI don't always write it as the map does. */
export function findPlaceMeant(locations: Record<string, Location>, name: string | undefined) {
  return findEntry(locations, name, (place) => place.name)
}

/** Whole kilometres, rounded down; infinite when a coordinate is missing. */
export function getDistance(a: Point | undefined, b: Point | undefined) {
  const way = getWay(a, b)
  return way ? roundDown(Math.sqrt(way.east ** 2 + way.north ** 2)) : Infinity
}

/** From 0 to 360 whole degrees. */
export function getDirection(from: Point | undefined, to: Point | undefined) {
  const way = getWay(from, to)
  if (!way) return undefined
  const degrees = (Math.atan2(way.east, way.north) * 180) / Math.PI
  return roundHalfUp(degrees < 0 ? degrees + 360 : degrees)
}

function getWay(from: Point | undefined, to: Point | undefined) {
  const [[x1, y1], [x2, y2]] = [from ?? [], to ?? []]
  if (x1 === undefined || y1 === undefined || x2 === undefined || y2 === undefined) return undefined
  return { east: x2 - x1, north: y2 - y1 }
}

export function degreesToIntercardinal(bearing: number) {
  return directions[roundHalfUp(bearing / 45) % 8] ?? 'unknown'
}

export function getIntercardinalDirection(from: Point | undefined, to: Point | undefined) {
  const bearing = getDirection(from, to)
  return bearing === undefined ? undefined : degreesToIntercardinal(bearing)
}

export function getCoordinatesInDirection(
  x: number,
  y: number,
  bearing: number,
  distance: number,
): [number, number] {
  const angle = (bearing * Math.PI) / 180
  return [roundHalfUp(x + distance * Math.sin(angle)), roundHalfUp(y + distance * Math.cos(angle))]
}

/** What the AI reads of a place. Vectors are made of it without `from`, which would add the way there. */
export function getLocationMemoryText(
  place: { name: string; region?: string; realm?: string; basicInfo: string; x?: number; y?: number },
  from?: Point,
) {
  const point = [place.x, place.y]
  const direction = from && getIntercardinalDirection(from, point)
  return [
    place.name,
    place.region && ` (Region: ${place.region})`,
    place.realm && ` (Realm: ${place.realm})`,
    direction && ` (Direction: ${direction}, Distance: ${getDistance(from, point)}km)`,
    `: ${place.basicInfo}`,
  ]
    .filter(Boolean)
    .join('')
}

/** A journey: any travel, or a teleport to another place. */
export function isTravel(
  action: { type: string; location?: string },
  { currentLocation }: Pick<PartyState, 'currentLocation'>,
) {
  if (action.type === 'teleport') return !!action.location && action.location !== currentLocation
  return action.type === 'travel'
}

/** Whether somebody's journey succeeded this turn. */
export function isTraveling(gameState: GameState) {
  return getActionResults(gameState).some(
    (action) => isSuccessful(action) && isTravel(action, gameState.partyState),
  )
}

/** Whether somebody moved within the place this turn. */
export function isMoving(gameState: GameState) {
  return getActionResults(gameState).some((action) => isSuccessful(action) && action.type === 'move')
}

export function isAttemptingToTravel(gameState: GameState) {
  return getIntents(gameState).some((intent) => isTravel(intent, gameState.partyState))
}
