import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { SendEvent } from '../turn/phase'
import type { WorldState } from '../world/worldState'

/** Learns the skill that training offered. */
export async function confirmLearnSkill(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
  sendEvent: SendEvent,
): Promise<GameState> {
  throw new Error('not built yet')
}
