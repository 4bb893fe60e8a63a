import type { Command } from '../../engine/records/command'
import type { GameState } from '../../engine/records/gameState'

/** The main instruction of the story request, by the kind of command that is pending. */
export function getMainStoryInstruction(gameState: GameState, pendingCommands: Command[]): string {
  throw new Error('not built yet')
}
