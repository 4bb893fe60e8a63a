import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { TriggerResults } from '../records/turnResults'
import type { WorldState } from '../world/worldState'

/** Which of the world's triggers have happened in the story. Changes nothing. */
export async function checkTriggers(options: {
  gameState: GameState
  worldState: WorldState
  runAITask: RunAITask
}): Promise<TriggerResults> {
  throw new Error('not built yet')
}

/** Counts the triggers that fired and installs their plans. */
export function applyTriggerEffects(
  gameState: GameState,
  worldState: WorldState,
  triggerResults: TriggerResults,
): GameState {
  throw new Error('not built yet')
}
