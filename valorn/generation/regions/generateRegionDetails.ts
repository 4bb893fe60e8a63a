import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { RegionDetailsResults } from '../../engine/records/turnResults'
import type { WorldState } from '../../engine/world/worldState'

/** A region beyond the nearest edge of the map; nothing when there is one, or the AI gives none. */
export async function generateRegionDetails(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<RegionDetailsResults | undefined> {
  throw new Error('not built yet')
}
