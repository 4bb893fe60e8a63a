import type { Command } from '../../engine'
import { useValornState } from './ValornState'

/**
 * Runs a command of the local player that doesn't wait for the turn. Gives whether it succeeded; when it didn't, the
 * person has been told.
 */
export function usePlayerCommand() {
  const { runCommand, getLocalPlayerName } = useValornState()

  return async function run(command: Omit<Command, 'player'>) {
    try {
      await runCommand({ ...command, player: getLocalPlayerName() ?? '' })
      return true
    } catch (error) {
      console.warn(`${command.type} failed:`, error)
      return false
    }
  }
}
