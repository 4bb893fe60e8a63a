import type { RunAITask } from '../ai/aiTask'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'

/** Has the AI propose classes of the next tier, and stores them on the character. */
export async function getNextClasses(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
  runAITask: RunAITask,
): Promise<GameState> {
  throw new Error('not built yet')
}

/** Takes the proposed class that the command names. */
export async function upgradeClass(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
): Promise<GameState> {
  throw new Error('not built yet')
}
