import type { GameState } from '../../engine/records/gameState'
import type { MiscUpdateResults } from '../../engine/records/stateUpdates'
import type { SendEvent } from '../../engine/turn/phase'
import type { WorldState } from '../../engine/world/worldState'

/** Turns the turn's deeds into experience, and experience into levels. */
export function updateCharacterState(
  gameState: GameState,
  worldState: WorldState,
  miscUpdateResults: MiscUpdateResults,
  sendEvent: SendEvent,
): GameState {
  throw new Error('not built yet')
}
