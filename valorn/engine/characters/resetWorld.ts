import type { RunAITask } from '../ai/aiTask'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'

/** Makes the retired party part of the world, and the world ready for a new character. */
export async function resetWorld(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
  runAITask: RunAITask,
): Promise<GameState> {
  throw new Error('not built yet')
}
