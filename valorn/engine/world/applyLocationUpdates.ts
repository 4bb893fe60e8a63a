import { findKey } from '../characters/names'
import { getEntry, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { Region } from '../records/place'
import type { LocationDetailsResult, RegionDetailsResults } from '../records/turnResults'
import { findRegionByName } from '../travel/map'

/** Puts the place and the region that were written this turn on the map, with their vectors. */
export function applyLocationUpdates(
  gameState: GameState,
  locationDetailsResults: LocationDetailsResult | undefined,
  regionDetailsResults: RegionDetailsResults | undefined,
): GameState {
  const newLocation = locationDetailsResults?.newLocation
  if (newLocation) {
    setEntry(gameState.locations, findPlace(gameState.locations, newLocation.name), newLocation)
  }
  if (regionDetailsResults?.newRegion) addRegion(gameState, regionDetailsResults)
  return gameState
}

/** A region whose name is taken is dropped, and so are places that another region has. */
function addRegion(gameState: GameState, results: RegionDetailsResults) {
  const { regions, locations } = gameState
  const { newRegion, embedding, regionLocations, locationEmbeddings } = results
  if (findKey(regions, newRegion.name, ({ name }) => name) !== undefined) return

  settleParty(gameState, newRegion)
  setEntry(regions, newRegion.name, newRegion)
  addVector(gameState, newRegion.embeddingId, embedding)
  regionLocations.forEach((place, index) => {
    const key = findPlace(locations, place.name)
    const old = getEntry(locations, key)
    if (old && old.region !== newRegion.name) return
    setEntry(locations, key, { ...old, ...place })
    addVector(gameState, place.embeddingId, locationEmbeddings?.[index])
  })
}

/** A party from an old save stands in no region. The first one written becomes its own, and that of its places. */
function settleParty({ regions, locations, partyState }: GameState, { name }: Region) {
  if (findRegionByName(regions, partyState.currentRegion)) return
  partyState.currentRegion = name
  partyState.currentCoordinates = [0, 0]
  for (const place of Object.values(locations)) place.region ||= name
}

/** The key of the place that has this name, or the one for a new place. */
function findPlace(locations: GameState['locations'], name: string) {
  return findKey(locations, name, (place) => place.name) ?? name
}

function addVector({ embeddings }: GameState, id: string | undefined, vector: number[] | undefined) {
  if (id && vector) embeddings[id] = vector
}
