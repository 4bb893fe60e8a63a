import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { NPCDetailsResults } from '../../engine/records/turnResults'
import type { WorldState } from '../../engine/world/worldState'

/** Personality, secrets and abilities for an NPC the party turns to; an empty list for none. Never fails. */
export async function generateNPCDetails(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<NPCDetailsResults> {
  throw new Error('not built yet')
}
