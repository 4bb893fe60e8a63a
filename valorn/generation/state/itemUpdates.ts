import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { ItemUpdateResults } from '../../engine/records/stateUpdates'
import type { WorldState } from '../../engine/world/worldState'

/** Which items changed hands in the story. Stores the definitions of new ones. Never fails. */
export async function generateItemUpdates(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<ItemUpdateResults> {
  throw new Error('not built yet')
}

export function updateItemState(
  gameState: GameState,
  worldState: WorldState,
  itemUpdateResults: ItemUpdateResults,
): GameState {
  throw new Error('not built yet')
}
