import { getPendingCommand } from '../../engine'
import type { GameEngine } from '../../engine'
import { firstIdlePlayer } from '../state/localPlayer'
import { useValornState } from '../state/ValornState'

/** In milliseconds: what is pressed so soon after the device has moved on is the last player's second tap. */
const SECOND_TAP = 500

/** When the device last moved on, by the engine whose game it plays. */
const movedOnAt = new WeakMap<GameEngine, number>()

/** Hands the device to the next player of the party, once the one who held it has decided on a move. */
export function useMoveOn() {
  const { gameEngine, getLocalPlayerName, setLocalPlayer } = useValornState()

  function moveOn() {
    // The engine has the move by now; what was drawn last hasn't.
    const gameState = gameEngine.getGameState()
    if (!gameState) return
    const player = getLocalPlayerName()
    const next = firstIdlePlayer(gameState)
    if (!next || (player && !getPendingCommand(gameState, player))) return
    setLocalPlayer(next)
    movedOnAt.set(gameEngine, performance.now())
  }

  const hasJustMovedOn = () => performance.now() - (movedOnAt.get(gameEngine) ?? -Infinity) < SECOND_TAP

  return { moveOn, hasJustMovedOn }
}
