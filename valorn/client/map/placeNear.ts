import type { Location } from '../../engine'
import type { Point } from './compass'

/** How far beside a place a finger still means it, in pixels. */
const REACH = 14

const NAME_TOP = 4
const NAME_HEIGHT = 16
const LETTER_WIDTH = 4.5

/** The size of a region's map on the screen. */
export interface MapScale {
  /** Pixels along each side. */
  side: number
  /** Pixels for each kilometre. */
  scale: number
  /** Pixels from a place's centre to its circle, for each kilometre of its radius. */
  circle: number
}

/** Where a place's name stands, in pixels from its centre: under its circle, unless the map ends there. */
export function nameSpace({ name, radius, x, y }: Location, { side, scale, circle }: MapScale) {
  const width = name.length * LETTER_WIDTH
  const furthest = Math.max(0, side - width) / 2
  const middle = Math.max(-furthest, Math.min(furthest, x * scale)) - x * scale
  const away = radius * circle + NAME_TOP
  const isUnder = away + NAME_HEIGHT <= side / 2 + y * scale
  const top = isUnder ? away : -away - NAME_HEIGHT
  return { width, middle, top, bottom: top + NAME_HEIGHT }
}

/** The place whose circle or name a finger meant, if it came near one. */
export function placeNear(locations: Location[], { x, y }: Point, scale: MapScale) {
  const missedBy = (place: Location) => {
    const [right, down] = [(x - place.x) * scale.scale, (place.y - y) * scale.scale]
    const { width, middle, top, bottom } = nameSpace(place, scale)
    const fromCircle = Math.hypot(right, down) - place.radius * scale.circle
    const fromName = Math.hypot(
      Math.max(0, Math.abs(right - middle) - width / 2),
      Math.max(0, top - down, down - bottom),
    )
    return Math.min(fromCircle, fromName)
  }
  const [nearest] = locations
    .map((place) => ({ place, miss: missedBy(place) }))
    .sort((a, b) => a.miss - b.miss)
  return nearest && nearest.miss <= REACH ? nearest.place : undefined
}
