import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'

/** Lays the command's settings over the game's. */
export async function updateSettings(
  gameState: GameState,
  { update }: Command,
  updateState?: (gameState: GameState) => void,
): Promise<GameState> {
  gameState.gameSettings = { ...gameState.gameSettings, ...update }
  updateState?.(gameState)
  return gameState
}
