import type { GameState } from '../records/gameState'
import { isSame } from './carryOver'

/** Whether two states tell the same of a game. What was noted beside it, where it is saved and how it sounds don't count. */
export const isSameGame = (one: GameState, other: GameState) => isSame(gameOf(one), gameOf(other))

function gameOf({ gameConfig, uiState, systemResults, gameSettings, ...game }: GameState) {
  const { difficulty, selectedAIDM, storyModel } = gameSettings
  return { ...game, difficulty, selectedAIDM, storyModel }
}
