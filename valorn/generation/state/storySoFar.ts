import type { GameState } from '../../engine/records/gameState'

/** The last `n` summaries, one a line. */
export function getPastStory({ summaries }: GameState, n: number) {
  return summaries
    .slice(-n)
    .map(({ summary }) => summary)
    .join('\n')
}

/** What the players did this turn, and what came of it. */
export function getCurrentStory({ messages }: GameState) {
  return messages.slice(-2).join('\n')
}
