import { findPlayer } from '../../engine'
import type { GameState } from '../../engine'

// Players are known by their key in `players`: the name as it was typed when the character was made.

const isWaiting = ({ partyState }: GameState, key: string) =>
  Object.hasOwn(partyState.pendingCommands ?? {}, key)

/** The first player who hasn't decided on a move yet. */
export const firstIdlePlayer = (gameState: GameState) =>
  Object.keys(gameState.players).find((key) => !isWaiting(gameState, key))

/** Whom the device acts for: the chosen player while the game has them, else the first. */
export function localPlayerIn(gameState: GameState | undefined, chosen?: string) {
  if (!gameState?.partyState) return undefined
  return findPlayer(gameState, chosen)?.key ?? Object.keys(gameState.players ?? {})[0]
}

/** Whom to act for now that the game has changed. A player once chosen stays for as long as the game has them. */
export function chooseLocalPlayer(gameState: GameState, chosen?: string) {
  if (!gameState.partyState || findPlayer(gameState, chosen)) return chosen
  return firstIdlePlayer(gameState) ?? Object.keys(gameState.players)[0] ?? chosen
}
