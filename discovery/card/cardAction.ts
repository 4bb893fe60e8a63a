import type { CardContent } from './CardSearchable'

/** The person asked to see less like it. */
export const isHidden = (content: CardContent) => content.__typename === 'Scenario' && content.isDisliked

/** What a card's button does with its story. */
export function cardAction(content: CardContent) {
  if (content.__typename === 'Scenario') return { label: 'Play', icon: 'play' }
  const isPlayer = content.isOwner || content.userJoined
  return isPlayer ? { label: 'Continue', icon: 'play' } : { label: 'Read', icon: 'open_book' }
}
