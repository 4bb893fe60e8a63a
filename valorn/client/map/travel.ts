import type { Command, GameState, Region } from '../../engine'
import { getCompassDirection, type Point } from './compass'

const distanceBetween = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y)

/** The way to a point of the party's region; nothing when the party is there already. */
export function travelCommand(
  { locations, partyState }: Pick<GameState, 'locations' | 'partyState'>,
  from: Point,
  target: Point,
  player: string,
): Command | undefined {
  if (target.x === from.x && target.y === from.y) return undefined
  const place = Object.values(locations).find(
    (location) =>
      location.region === partyState.currentRegion && distanceBetween(location, target) <= location.radius,
  )
  const towards = place ? ` towards ${place.name}` : ''
  return {
    type: 'Travel',
    input: `Travel ${getCompassDirection(from, target)}${towards}`,
    update: { targetX: target.x, targetY: target.y },
    player,
  }
}

/** Where one day's journey towards a neighbouring region ends, still measured from this one's centre. */
export function calculateTravelCoordinates(
  from: Point,
  travelDistance: number,
  current?: Pick<Region, 'x' | 'y'>,
  target?: Pick<Region, 'x' | 'y'>,
): Point {
  if (!current || !target) return from
  const way = distanceBetween(current, target)
  const go = (start: number, step: number) => Math.round(start + (step / way) * travelDistance)
  return { x: go(from.x, target.x - current.x), y: go(from.y, target.y - current.y) }
}
