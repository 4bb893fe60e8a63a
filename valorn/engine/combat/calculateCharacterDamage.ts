import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'

/** Deals the damage and healing of the turn's actions, and leaves the list in `damageResults`. */
export function calculateCharacterDamage(gameState: GameState, worldState: WorldState): GameState {
  throw new Error('not built yet')
}
