import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { LocationDetailsResult } from '../../engine/records/turnResults'
import type { WorldState } from '../../engine/world/worldState'

/** The areas and secrets of the complex place the party stands in or heads for. Never fails. */
export async function generateLocationDetails(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<LocationDetailsResult | undefined> {
  throw new Error('not built yet')
}
