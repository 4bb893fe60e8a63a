import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { CharacterChoices } from '../records/worldConfig'
import type { WorldState } from '../world/worldState'

/** The opening scene of a new game; empty when the AI gives none. */
export async function generateInitialStart(
  gameState: GameState,
  worldState: WorldState,
  characterChoices: CharacterChoices,
  runAITask: RunAITask,
): Promise<string> {
  throw new Error('not built yet')
}
