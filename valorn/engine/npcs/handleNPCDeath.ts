import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import type { WorldState } from '../world/worldState'

/** Marks an NPC dead; when players brought it down this turn, the party gains experience. */
export function handleNPCDeath(gameState: GameState, worldState: WorldState, npc: NPC | undefined): void {
  throw new Error('not built yet')
}
