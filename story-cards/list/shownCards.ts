import { asRead } from '../../kit/text/asRead'
import { isCustomType, storyCardTypes } from '../record/storyCard'
import type { StoryCardRecord } from '../record/storyCard'

export interface CardFilters {
  search: string
  /** The types that are ticked. */
  typeFilters: readonly string[]
}

export const everyCard: CardFilters = { search: '', typeFilters: storyCardTypes }

/** The cards that the filters let through, the one that was changed last first. */
export function shownCards(
  cards: readonly (StoryCardRecord | null)[] | null | undefined,
  { search, typeFilters }: CardFilters,
) {
  // A phone's keyboard puts a blank behind the word that it suggests.
  const sought = asRead(search.trim())
  const isFound = ({ title, value, keys, type }: StoryCardRecord) =>
    [title, value, keys, type].some((text) => text && asRead(text).includes(sought))
  const isTicked = ({ type }: StoryCardRecord) =>
    !type || typeFilters.includes(isCustomType(type) ? 'custom' : type)

  return (cards ?? [])
    .filter((card) => card !== null)
    .filter((card) => !card.deletedAt && (!sought || isFound(card)) && isTicked(card))
    .sort((one, other) => compared(other.updatedAt ?? '', one.updatedAt ?? ''))
}

const compared = (one: string, other: string) => Number(one > other) - Number(one < other)

/** A few cards need no filters, but whoever has set some must find them again. */
export const needsSearch = (shown: number, { search, typeFilters }: CardFilters) =>
  shown >= 3 || search !== '' || typeFilters.length < storyCardTypes.length
