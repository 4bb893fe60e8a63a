/*
 * Finds a starting point for the party and writes it into the party state of the game it is given.
 * Three choosers are tried from the most to the least specific, until one gives both a region and
 * a realm. A chooser that finds nothing returns undefined, and what was found before it stands.
 */
import { random } from '../host'
import { pickRandom } from '../picks'
import type { GameState } from '../records/gameState'
import type { Location } from '../records/place'
import type { StoryStart } from '../records/story'
import { findRealmByName, findRegionByName, getDistance } from '../travel/map'
import type { WorldState } from '../world/worldState'
import { findEntry } from './names'

interface Start {
  coordinates: number[]
  location: string
  region: string
  realm: string
}

/** Puts the party where the story starts; failing that, at any place of any region, or anywhere in one. */
export function placeParty(gameState: GameState, worldState: WorldState, storyStart: StoryStart) {
  // Functions rather than results, so that a later chooser runs, and draws random numbers, only if
  // the earlier ones weren't enough.
  const choices = [
    () => chooseNamedPlace(gameState, storyStart),
    () => chooseAnyPlace(gameState),
    () => chooseAnyPoint(gameState, worldState),
  ]
  let start: Start = { coordinates: [0, 0], location: '', region: '', realm: '' }
  // A named place whose realm can't be found comes back with an empty realm, so the search goes
  // on; it still stands if the others find nothing. If no chooser finds anything, the party stays
  // at [0, 0] with empty names.
  for (const choose of choices) if (!start.region || !start.realm) start = choose() ?? start

  gameState.partyState.currentCoordinates = start.coordinates
  gameState.partyState.currentLocation = start.location
  gameState.partyState.currentRegion = start.region
  gameState.partyState.currentRealm = start.realm
}

/**
 * Names that match no location, by key or by shown name, drop out before the draw. The realm is
 * reached through the region of the place.
 */
function chooseNamedPlace(gameState: GameState, { locations: names }: StoryStart): Start | undefined {
  const { locations, regions, realms } = gameState
  const places = (names ?? []).map((name) => findEntry(locations, name, (place) => place.name))
  const place = pickRandom(places.filter((found) => found !== undefined))
  const realm = place && findRealmByName(realms, findRegionByName(regions, place.region)?.realm)
  return place && startAt(place, realm?.name ?? '')
}

function chooseAnyPlace({ locations, regions }: GameState): Start | undefined {
  // One region is drawn, then a place in it. If that region has no places the result is undefined,
  // though others may have some, and `chooseAnyPoint` draws again.
  const region = pickRandom(Object.values(regions))
  const place = region && pickRandom(Object.values(locations).filter((place) => place.region === region.name))
  return place && startAt(place, region.realm)
}

function chooseAnyPoint({ locations, regions }: GameState, { worldConfig }: WorldState): Start | undefined {
  const region = pickRandom(Object.values(regions))
  if (!region) return undefined
  const { regionSize } = worldConfig.locationSettings
  // The region is centred on 0: with a size of 100, a `random()` of 0.25 gives -25.
  const newCoordinate = () => Math.floor(random() * regionSize - regionSize / 2)
  const coordinates = [newCoordinate(), newCoordinate()]
  // The first location whose radius reaches the point gives its name; a point exactly on the edge
  // is outside.
  const place = Object.values(locations).find(({ x, y, radius }) => getDistance([x, y], coordinates) < radius)
  return { coordinates, location: place?.name ?? 'wilderness', region: region.name, realm: region.realm }
}

function startAt({ x, y, name, region }: Location, realm: string): Start {
  return { coordinates: [x, y], location: name, region, realm }
}
