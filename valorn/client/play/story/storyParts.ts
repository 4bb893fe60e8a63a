import { capitalizeWords, getPlayerActionInfo, undoAdvice } from '../../../engine'
import type { GameEngine, GameState } from '../../../engine'

/** How many earlier messages are shown at first. */
export const RECENT = 19

/** Nothing for the move of a turn that everybody skipped. */
const markAction = (move: string) => move.trim() && `>    ${move.trim()}`

/** The story as the page shows it: what came before, the last move and its check, and the newest passage. */
export function storyParts(messages: string[], showsAll: boolean) {
  const earlier = messages.slice(0, -2).slice(showsAll ? 0 : -RECENT)
  return {
    earlier: earlier.map((message, index) =>
      // Moves and passages take turns.
      index % 2 === 1 ? markAction(message) : message.trim(),
    ),
    action: messages.length > 1 ? markAction(messages[messages.length - 2]) : '',
    passage: messages.at(-1) ?? '',
  }
}

/** What the last turn had to say. It advises to take the turn back only while that can be done: not after a restart. */
export function notices({ uiState }: GameState, { canTakeTurnBack }: Pick<GameEngine, 'canTakeTurnBack'>) {
  const advise = (notice = '') => (canTakeTurnBack ? notice : notice.replace(undoAdvice, '')).trim()
  return { message: advise(uiState.gameMessage), error: advise(uiState.gameError) }
}

/** What the page tells of the local player's roll in this turn. */
export function checkParts(gameState: GameState, localPlayer: string | undefined) {
  const check = localPlayer ? getPlayerActionInfo(gameState, localPlayer) : undefined
  if (!check || ['simple', 'impossible'].includes(check.successLevel)) return {}

  const { successLevel, modelResult, allModifiers = [] } = check
  const skill = capitalizeWords(modelResult?.relevantSkill ?? '')
  const difficulty = capitalizeWords(modelResult?.difficulty ?? '')
  const modifiers = allModifiers.map(({ name, modifier }) => {
    const value = Math.floor(modifier)
    return `${capitalizeWords(name)}: ${value > 0 ? '+' : ''}${value}`
  })
  const level = capitalizeWords(successLevel)
  return {
    result: successLevel ? ` [${skill}, ${difficulty}]: ${level}` : undefined,
    modifiers: `${level} (${modifiers.join(', ')})`,
  }
}
