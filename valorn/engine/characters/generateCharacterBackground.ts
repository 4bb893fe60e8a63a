import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { CharacterChoices } from '../records/worldConfig'
import type { WorldState } from '../world/worldState'

/** An origin and a description for a character being created; empty when the AI gives none. */
export async function generateCharacterBackground(
  worldState: WorldState,
  gameState: GameState | undefined,
  characterChoices: CharacterChoices,
  runAITask: RunAITask,
  isLocalCharacter = false,
): Promise<string> {
  throw new Error('not built yet')
}
