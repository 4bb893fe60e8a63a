import { isCustomType } from '../../story-cards/record/storyCard'

interface Card {
  type: string | null
  useForCharacterCreation: boolean | null
  updatedAt: string | null
  deletedAt: string | null
}

const builtIn = ['class', 'race', 'location', 'faction']

/** What a player makes a character from, the card that was changed last in front. */
const creatorCards = <Kind extends Card>(cards: readonly Kind[] | null) =>
  (cards ?? [])
    .filter(({ useForCharacterCreation, deletedAt }) => useForCharacterCreation && !deletedAt)
    .sort((a, b) => (b.updatedAt ?? '').localeCompare(a.updatedAt ?? ''))

export const cardsOf = <Kind extends Card>(category: string, cards: readonly Kind[] | null) =>
  creatorCards(cards).filter(({ type }) => type === category)

/** The kinds of cards that a scenario's creator has. Authors add their own by giving a card another type. */
export function categoriesOf(cards: readonly Card[] | null): string[] {
  const types = creatorCards(cards).flatMap(({ type }) => (type && isCustomType(type) ? [type] : []))
  return [...new Set([...builtIn, ...types])]
}
