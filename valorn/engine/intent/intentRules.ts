import type { GameState } from '../records/gameState'
import type { IntentResults } from '../records/turnResults'

/** Whether a pending command speaks to the engine's developers' tools, not to the story. */
export function hasDevCommand(gameState: GameState): boolean {
  throw new Error('not built yet')
}

export function createDefaultIntentResult(): IntentResults {
  return { modelResult: { intents: [] } }
}

/** Reads the AI's intents, without those that do nothing. Fails when there is no list of them. */
export function processIntentResponse(text: string): IntentResults {
  throw new Error('not built yet')
}
