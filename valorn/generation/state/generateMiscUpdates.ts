import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { MiscUpdateResults } from '../../engine/records/stateUpdates'
import type { WorldState } from '../../engine/world/worldState'

/** Mood, mode, time, threat, skills used and major events of the story. Never fails. */
export async function generateMiscUpdates(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<MiscUpdateResults> {
  throw new Error('not built yet')
}
