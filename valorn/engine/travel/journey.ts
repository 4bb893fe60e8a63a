import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { DetectedIntent } from '../records/intent'
import type { IntentResults, TravelResults } from '../records/turnResults'
import type { WorldState } from '../world/worldState'

/** The intents of a journey chosen on the map: the player's one, and none of the NPCs. */
export async function processTravelCommand(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
): Promise<[player: IntentResults, npcs: IntentResults]> {
  throw new Error('not built yet')
}

/** Where a "travel" or "teleport" intent ends; nothing when it leads nowhere. */
export function calculateTravelDistance(
  gameState: GameState,
  worldState: WorldState,
  intent: DetectedIntent,
): TravelResults | undefined {
  throw new Error('not built yet')
}
