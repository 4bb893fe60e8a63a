import type { GameState } from '../records/gameState'
import type { LocationUpdateResults, NewNPCResults, NPCUpdateResults } from '../records/stateUpdates'
import type { WorldState } from '../world/worldState'

/** Applies what the story did to NPCs, adds the new ones, and settles who is near the party. */
export function updateNPCState(
  gameState: GameState,
  worldState: WorldState,
  npcUpdateResults: NPCUpdateResults,
  newNPCResults: NewNPCResults,
  locationUpdateResults: LocationUpdateResults,
): GameState {
  throw new Error('not built yet')
}
