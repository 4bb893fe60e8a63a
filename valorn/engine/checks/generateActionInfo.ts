import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { Memory } from '../records/story'
import type { ActionInfoResults } from '../records/turnResults'
import type { SendEvent } from '../turn/phase'
import type { WorldState } from '../world/worldState'

/** One player's skill check: the AI judges the action, the engine rolls. */
export async function generateActionInfo(
  gameState: GameState,
  worldState: WorldState,
  memories: Memory[],
  runAITask: RunAITask,
  sendEvent: SendEvent,
  player: string,
): Promise<ActionInfoResults> {
  throw new Error('not built yet')
}
