import type { CardContent } from './CardSearchable'

/** The one thing that a card offers to do with its story. */
export interface CardAction {
  label: 'Play' | 'Continue' | 'Read' | 'Undo'
  icon: string
}

const actions = {
  play: { label: 'Play', icon: 'play' },
  continue: { label: 'Continue', icon: 'play' },
  read: { label: 'Read', icon: 'open_book' },
  undo: { label: 'Undo', icon: 'undo' },
} as const satisfies Record<string, CardAction>

/** The person asked to see less like it. */
export const isHidden = (content: CardContent) => content.__typename === 'Scenario' && content.isDisliked

export function cardAction(content: CardContent): CardAction {
  if (isHidden(content)) return actions.undo
  if (content.__typename === 'Scenario') return actions.play
  return content.isOwner || content.userJoined ? actions.continue : actions.read
}
