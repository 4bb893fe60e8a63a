import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'

/** Spends perk points on the perk that the command names. */
export async function unlockPerk(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
): Promise<GameState> {
  throw new Error('not built yet')
}
