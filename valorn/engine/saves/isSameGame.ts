import type { GameState } from '../records/gameState'
import { isSame } from './carryOver'

/** Whether two states tell the same of a game. What was noted beside it and where it is saved don't count. */
export const isSameGame = (one: GameState, other: GameState) => isSame(gameOf(one), gameOf(other))

const gameOf = ({ gameConfig, uiState, systemResults, ...game }: GameState) => game
