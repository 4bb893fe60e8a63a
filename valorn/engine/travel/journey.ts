/*
 * Turns a choice on the map into an intent, and an intent into the spot where it ends.
 * `processTravelCommand` writes the direction, distance and duration that
 * `calculateTravelDistance` can later read from the intent. A travel is worked out in a fixed
 * order: target, bearing, length of the walk, then the crossing of regions, as each step needs the
 * one before. The end point then decides the place of arrival and the sentence about the journey.
 */
import { readName, readNumber } from '../ai/answers'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { DetectedIntent } from '../records/intent'
import type { Location } from '../records/place'
import type { IntentResults, TravelResults } from '../records/turnResults'
import type { WorldState } from '../world/worldState'
import {
  degreesToIntercardinal,
  findLocationByName,
  findPlaceMeant,
  findRegionByName,
  getDirection,
  getDistance,
} from './map'
import { crossRegions, findTarget, walkUntilStopped, type Coordinates, type Position } from './route'

/** The intents of a journey chosen on the map: the player's one, and none of the NPCs. */
export async function processTravelCommand(
  gameState: GameState,
  { worldConfig }: WorldState,
  { player, input, update }: Command,
): Promise<[player: IntentResults, npcs: IntentResults]> {
  const { currentCoordinates, currentLocation } = gameState.partyState
  const turnTicks = worldConfig.otherSettings.nonCombatTurnTicks ?? 1000
  const location = findLocationByName(gameState.locations, readName(update?.endLocation) || undefined)
  // Starts out as a move that lasts one turn; the branch below makes it a travel unless the player
  // chose the place they are in.
  const intent: DetectedIntent = { characterName: player, type: 'move', action: input, duration: turnTicks }

  if (location && location.name === currentLocation) {
    intent.area = 'unknown'
  } else {
    intent.type = 'travel'
    if (location) intent.location = location.name
    const target = [readNumber(update?.targetX), readNumber(update?.targetY)]
    // Without both points there is no direction, and `getDistance` would give Infinity. The check
    // below therefore keeps distance and duration from becoming infinite, and the intent keeps its
    // single turn.
    const direction = getDirection(currentCoordinates, target)
    if (direction !== undefined) {
      intent.direction = direction
      intent.distance = getDistance(currentCoordinates, target)
      // One turn's ticks for each kilometre: 50 km at 1000 ticks take 50000.
      intent.duration = turnTicks * intent.distance
    }
  }
  return [{ modelResult: { intents: [intent] } }, { modelResult: { intents: [] } }]
}

/** Where a "travel" or "teleport" intent ends; nothing when it leads nowhere. */
export function calculateTravelDistance(
  gameState: GameState,
  worldState: WorldState,
  intent: DetectedIntent,
): TravelResults | undefined {
  if (intent.type === 'teleport') return teleport(gameState, intent)
  return intent.type === 'travel' ? travel(gameState, worldState, intent) : undefined
}

function teleport({ locations }: GameState, { characterName, location }: DetectedIntent) {
  // The party's own coordinates and region aren't read here, so a teleport works from a position
  // that a travel could not start from.
  const target = findPlaceMeant(locations, location)
  if (!target) return undefined
  return {
    player: characterName,
    description: `The player teleports to ${location}.`,
    endLocation: target.name,
    endRegion: target.region,
    endX: target.x,
    endY: target.y,
    direction: 0,
    distance: 0,
    stoppedEarly: false,
  }
}

function travel(gameState: GameState, worldState: WorldState, intent: DetectedIntent) {
  const { currentCoordinates, currentRegion } = gameState.partyState
  const [x, y] = (currentCoordinates ?? []) as (number | undefined)[]
  const region = findRegionByName(gameState.regions, currentRegion)
  // Compares with undefined because 0 is a valid coordinate, the centre of a region.
  if (x === undefined || y === undefined || !region) return undefined

  const start: Position = { region, point: [x, y] }
  const target = findTarget(gameState, worldState, intent, start)
  // A direction named in the intent wins over the bearing to the target.
  const direction = intent.direction ?? getDirection(start.point, target)
  if (!target || direction === undefined) return undefined

  // The intent's own distance wins too; otherwise it is the straight line to the target. An
  // interruption can make the walk shorter than what is passed in.
  const walk = walkUntilStopped(gameState, worldState, intent.distance ?? getDistance(start.point, target))
  // From here on `end.distance` counts, not `walk.distance`, since the edge of the map can cut the
  // way short: 300 km west from x 50 end after 150.
  const end = crossRegions(gameState, worldState, start, direction, walk.distance)
  // Coordinates are relative to a region's centre, so only places of the region where the walk
  // ends can be compared with the end point.
  const places = Object.values(gameState.locations).filter((place) => place.region === end.region.name)
  // A point exactly on the radius has arrived. Where places overlap, the first in the order of
  // `locations` is taken, not the closest.
  const arrival = places.find((place) => getDistanceTo(place, end.point) <= place.radius)
  return {
    player: intent.characterName,
    description: describe({
      from: gameState.partyState.currentLocation,
      distance: end.distance,
      direction,
      stoppedEarly: walk.stoppedEarly,
      newRegion: end.region === region ? undefined : end.region.name,
      arrival: arrival?.name,
      near: findNear(places, end.point)?.name,
    }),
    endLocation: arrival?.name ?? 'wilderness',
    endRegion: end.region.name,
    endX: end.point[0],
    endY: end.point[1],
    direction,
    distance: end.distance,
    stoppedEarly: walk.stoppedEarly,
  }
}

function getDistanceTo({ x, y }: Location, point: Coordinates) {
  return getDistance(point, [x, y])
}

/** The place whose edge is closest, if the point lies within twice its radius. */
function findNear(places: Location[], point: Coordinates) {
  // The gap is negative inside a place. Sorting by it favours large places: one of radius 30 at 35
  // km has a gap of 5 and comes before one of radius 10 at 18 km, whose gap is 8.
  const getGap = (place: Location) => getDistanceTo(place, point) - place.radius
  return places
    .filter((place) => getGap(place) <= place.radius)
    .sort((a, b) => getGap(a) - getGap(b))
    .at(0)
}

/** One sentence for the storyteller. */
function describe(journey: {
  from: string
  distance: number
  direction: number
  stoppedEarly: boolean
  /**
   * Given only when the journey ended in another region than it began in.
   */
  newRegion?: string
  /**
   * Wins over `near`, which can be set as well, because a point inside a place is also near it.
   */
  arrival?: string
  near?: string
}) {
  const { from, distance, direction, stoppedEarly, newRegion, arrival, near } = journey
  const wilderness = near ? `in the wilderness near ${near}` : 'in the wilderness'
  // Parts that don't apply are falsy and filtered out before joining, so they leave no double
  // space. The full stop is attached to the last part for the same reason.
  return [
    `The player ${stoppedEarly ? 'is interrupted after traveling' : 'travels'}`,
    !from || from === 'wilderness' ? 'from their current position' : `from ${from}`,
    `${distance} kilometers to the ${degreesToIntercardinal(direction)}, arriving`,
    newRegion && `in the ${newRegion} region`,
    `${arrival ? `at ${arrival}` : wilderness}.`,
  ]
    .filter(Boolean)
    .join(' ')
}
