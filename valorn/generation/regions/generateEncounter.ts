import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { WorldState } from '../../engine/world/worldState'

/** What the party meets when a journey stops in the wilderness; empty when it doesn't. Never fails. */
export async function generateEncounter(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<string> {
  throw new Error('not built yet')
}
