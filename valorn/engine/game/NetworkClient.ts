import type { AITaskParams } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { WorldConfig } from '../records/worldConfig'
import type { ValornWorldConfig } from '../world/worldState'

/** What became of a request that never fails. */
export interface Outcome {
  success: boolean
  message?: string
}

/** Why a task has no answer. */
export interface AITaskFailure extends Error {
  /** None came: the connection broke. */
  isLost?: boolean
}

export interface ValornWorldInput {
  shortId?: string
  title: string
  worldConfig: WorldConfig
}

/** The engine's way to the service. The play client builds it and hands it in. */
export interface NetworkClient {
  /** A text, or the vector of an embedding task. Fails with an `AITaskFailure` when the service gives neither. */
  runAITask(params: AITaskParams): Promise<string | number[]>
  /** `mayReplace`: the player knows that another game in the slot is lost for it. */
  saveGame(gameState: GameState, slot: number, mayReplace?: boolean): Promise<Outcome>
  /** The state as stored, of whatever version; nothing for an empty slot or a failed request. */
  loadGame(slot: number): Promise<unknown>
  loadWorldConfig(worldShortId: string): Promise<ValornWorldConfig | undefined>
  loadFeedback(feedbackId: string, loadType: 'before' | 'after'): Promise<unknown>
  getSaves(): Promise<unknown[]>
  deleteSave(slot: number): Promise<Outcome>
  createWorld(input?: ValornWorldInput): Promise<ValornWorldConfig>
  updateWorld(input: ValornWorldInput): Promise<ValornWorldConfig>
  deleteWorld(input: ValornWorldInput): Promise<void>
  getWorlds(): Promise<ValornWorldConfig[]>
}
