import type { RunAITask } from '../../engine/ai/aiTask'
import type { GameState } from '../../engine/records/gameState'
import type { LearnedAbility } from '../../engine/records/history'
import type { CustomPerkResults } from '../../engine/records/stateUpdates'
import type { WorldState } from '../../engine/world/worldState'

/** Makes a perk of an ability learned in the story; nothing when that fails. */
export async function generateLearnedAbility(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
  learnedAbility: LearnedAbility,
): Promise<CustomPerkResults | undefined> {
  throw new Error('not built yet')
}
