import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'

/** "/add rope 2" and "/remove rope". */
export async function editInventory(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
): Promise<GameState> {
  throw new Error('not built yet')
}

/** "equip", "unequip" or "swap", and an item's name. */
export function equipItem(gameState: GameState, worldState: WorldState, command: Command): GameState {
  throw new Error('not built yet')
}
