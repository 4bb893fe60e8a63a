import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'

/** Runs the world's hooks of the state's current phase, and gives the state they leave. */
export function runHooks(gameState: GameState, worldState: WorldState): GameState {
  throw new Error('not built yet')
}
