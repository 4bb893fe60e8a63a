import type { StoryCardFragment } from '../../foundation/graphql/operations'

export type StoryCardRecord = StoryCardFragment

/** What is written on a card, as far as it is known. */
export type CardFields = Partial<Omit<StoryCardRecord, 'id'>>
/** A card as an editor holds it: of a new one little is known. */
export type EditedCard = CardFields & { id: string }

/** The adventure or scenario that cards belong to. */
export interface CardOwner {
  __typename: 'Adventure' | 'Scenario'
  id: string
  shortId: string
  title: string | null
  storyCards: readonly StoryCardRecord[] | null
  /** Of a scenario. */
  type?: string | null
}

/** In the order of every list of types. "custom" stands for whatever else somebody has typed in. */
export const storyCardTypes = ['character', 'class', 'race', 'location', 'faction', 'custom'] as const
export type StoryCardType = (typeof storyCardTypes)[number]

export const isCustomType = (type?: string | null) =>
  Boolean(type) && !(storyCardTypes as readonly string[]).includes(type!)

export const capitalized = (type: string) => type.charAt(0).toUpperCase() + type.slice(1)

/** Cards are named where they are made, so that one can be saved again after its answer was lost. */
export const newCardId = () => String(Math.floor(Math.random() * 1_000_000_000))

/** How the service finds the story of a card. */
export const ownerInput = ({ __typename, shortId }: CardOwner) => ({
  shortId,
  contentType: __typename.toLowerCase(),
})

/** Names what saves the card while somebody types, and the queue of all that changes it. */
export const saverKey = ({ contentType, shortId }: ReturnType<typeof ownerInput>, id: string) =>
  `story card ${id} of ${contentType} ${shortId}`

/** What is written on a card, as the service takes it. */
export const cardInput = (card: Partial<StoryCardRecord>) => ({
  type: card.type ?? '',
  title: card.title ?? '',
  description: card.description ?? '',
  keys: card.keys ?? '',
  value: card.value ?? '',
  useForCharacterCreation: card.useForCharacterCreation ?? false,
})
