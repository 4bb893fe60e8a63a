import { getPendingCommand } from '../../engine'
import { firstIdlePlayer } from '../state/localPlayer'
import { useValornState } from '../state/ValornState'

/** Hands the device to the next player of the party, once the one who held it has decided on a move. */
export function useMoveOn() {
  const { gameEngine, getLocalPlayerName, setLocalPlayer } = useValornState()

  return function moveOn() {
    // The engine has the move by now; what was drawn last hasn't.
    const gameState = gameEngine.getGameState()
    if (!gameState) return
    const player = getLocalPlayerName()
    const next = firstIdlePlayer(gameState)
    if (next && (!player || getPendingCommand(gameState, player))) setLocalPlayer(next)
  }
}
