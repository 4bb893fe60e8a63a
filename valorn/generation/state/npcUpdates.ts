import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { NewNPCResults, NPCUpdateResults } from '../../engine/records/stateUpdates'
import type { WorldState } from '../../engine/world/worldState'

/** What the story did to the NPCs, without what combat has settled. Never fails. */
export async function generateNPCUpdates(
  gameState: GameState,
  runAITask: RunAITask,
): Promise<NPCUpdateResults> {
  throw new Error('not built yet')
}

/** Who is on the scene without being known to the game yet. Never fails. */
export async function generateNewNPCs(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<NewNPCResults> {
  throw new Error('not built yet')
}
