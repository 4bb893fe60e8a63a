import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'

/** Lays the command's settings over the game's. */
export async function updateSettings(
  gameState: GameState,
  command: Command,
  updateState?: (gameState: GameState) => void,
): Promise<GameState> {
  throw new Error('not built yet')
}
