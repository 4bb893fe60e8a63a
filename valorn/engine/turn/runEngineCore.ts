import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'
import type { SendEvent } from './phase'

/** Runs one turn over the pending commands: intent, planning, story, state. */
export async function runEngineCore(turn: {
  gameState: GameState
  worldState: WorldState
  runAITask: RunAITask
  /** Called once the story is written, so that it shows while the state is brought up to date. */
  updateState?: (gameState: GameState) => void
  sendEvent: SendEvent
}): Promise<GameState> {
  throw new Error('not built yet')
}
