import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { LocationUpdateResults } from '../../engine/records/stateUpdates'
import type { WorldState } from '../../engine/world/worldState'

/** Where the story left the party, and who came along. Never fails. */
export async function generateLocationUpdates(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<LocationUpdateResults> {
  throw new Error('not built yet')
}

export function updateLocationState(
  gameState: GameState,
  worldState: WorldState,
  locationUpdateResults: LocationUpdateResults,
): GameState {
  throw new Error('not built yet')
}
