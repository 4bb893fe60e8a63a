import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'

/** One event for the service's statistics. */
export interface ValornEvent {
  eventName: string
  eventVariation?: string
  metadata?: Record<string, unknown>
}

export type SendValornEvent = (event: ValornEvent) => void | Promise<void>

/** Adds the tick and a character's level to the event, both taken from the state it belongs to. */
export type SendEvent = (event: ValornEvent, gameState: GameState) => void | Promise<void>

/** One of the four steps of a turn: takes the state that the step before it left, gives the next one's. */
export type Phase = (
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
  sendEvent: SendEvent,
) => Promise<GameState>
