import type { GameState } from '../records/gameState'

/** Brings a saved state of version 22 or 23 to the current one; a current one comes back as it is. */
export function convertToCurrentGameState(state: unknown): GameState {
  throw new Error('not built yet')
}
