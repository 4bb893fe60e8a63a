import { capitalizeWords, getPlayerActionInfo } from '../../../engine'
import type { GameState } from '../../../engine'

/** How many earlier messages are shown at first. */
export const RECENT = 19

const actionMark = '>    '

/** The story as the page shows it: what came before, the last move and its check, and the newest passage. */
export function storyParts(messages: string[], showsAll: boolean) {
  const earlier = messages.slice(0, -2).slice(showsAll ? 0 : -RECENT)
  const action = messages.length > 1 ? `${actionMark}${messages.at(-2)}` : ''
  return {
    earlier: earlier.map((message, index) =>
      // Moves and passages take turns.
      index % 2 === 1 ? `${actionMark}${message.trim()}` : message.trim(),
    ),
    action,
    passage: messages.at(-1) ?? '',
  }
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
