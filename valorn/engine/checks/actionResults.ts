import type { GameState } from '../records/gameState'

/** Gives every intent of the turn its level of success. */
export function determineActionResults(gameState: GameState): GameState {
  throw new Error('not built yet')
}
