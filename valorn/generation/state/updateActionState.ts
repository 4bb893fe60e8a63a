import type { GameState } from '../../engine/records/gameState'
import type { WorldState } from '../../engine/world/worldState'

/** Counts the turn's time off the actions that last longer than one turn. */
export function updateActionState(gameState: GameState, worldState: WorldState): GameState {
  throw new Error('not built yet')
}
