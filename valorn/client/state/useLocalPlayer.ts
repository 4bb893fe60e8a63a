import { findPlayer } from '../../engine'
import { useGameState, useValornState } from './ValornState'

/** The character that this device acts for, as it is now; nobody before a game is loaded. */
export function useLocalPlayer() {
  const { getLocalPlayerName } = useValornState()
  const gameState = useGameState()
  return gameState && findPlayer(gameState, getLocalPlayerName())?.player
}
