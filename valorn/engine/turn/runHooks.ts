import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'

/** Runs the world's hooks of the state's current phase. The last state that one of them gives goes on. */
export function runHooks(gameState: GameState, worldState: WorldState) {
  let result = gameState
  worldState.lifecycleHooks.sort((a, b) => a.priority - b.priority)
  for (const { phase, hook } of worldState.lifecycleHooks) {
    if (phase === gameState.engineState.phase) result = hook(gameState, worldState) || result
  }
  return result
}
