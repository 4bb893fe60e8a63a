import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { MiscUpdateResults, ResourceUpdateResults } from '../../engine/records/stateUpdates'
import type { WorldState } from '../../engine/world/worldState'

/** What the story did to the players' resources, without the damage already dealt. Never fails. */
export async function generateResourceUpdates(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<ResourceUpdateResults> {
  throw new Error('not built yet')
}

export function updateCharacterResources(
  gameState: GameState,
  worldState: WorldState,
  miscUpdateResults: MiscUpdateResults,
  resourceUpdateResults: ResourceUpdateResults,
): GameState {
  throw new Error('not built yet')
}
