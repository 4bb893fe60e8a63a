import type { RunAITask } from '../ai/aiTask'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'

/** Ends a character's story: its consequences and its summary wait for the next character. */
export async function retireCharacter(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
  runAITask: RunAITask,
): Promise<GameState> {
  throw new Error('not built yet')
}
