import type { GameState } from '../records/gameState'
import type { LocationDetailsResult, RegionDetailsResults } from '../records/turnResults'

/** Puts the place and the region that were written this turn on the map, with their vectors. */
export function applyLocationUpdates(
  gameState: GameState,
  locationDetailsResults: LocationDetailsResult | undefined,
  regionDetailsResults: RegionDetailsResults | undefined,
): GameState {
  throw new Error('not built yet')
}
