import type { RunAITask } from '../ai/aiTask'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'
import type { SendValornEvent } from './phase'

export interface CommandRun {
  /** Changed in place. */
  gameState: GameState
  worldState: WorldState
  command: Command
  runAITask: RunAITask
  /** Publishes a state that isn't the final one yet. */
  updateState?: (gameState: GameState) => void
  sendValornEvent: SendValornEvent
}

/** Runs an immediate command, or stores a turn command and runs the turn once everybody has one. */
export async function runValornCommand(run: CommandRun): Promise<GameState> {
  throw new Error('not built yet')
}

/** Stores a player's command for the next turn, in place of an earlier one. */
export function addPendingCommand(gameState: GameState, player: string, command: Command): GameState {
  throw new Error('not built yet')
}

export function isReadyToProcessCommands(gameState: GameState): boolean {
  throw new Error('not built yet')
}
