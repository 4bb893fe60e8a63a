/** From the tamest to what nobody has looked at yet. */
export const ratingLadder = ['Everyone', 'Teen', 'Mature', 'Unrated']

/** The part of the user's settings that says what they want to see. */
export interface RatingSettings {
  /** The highest rating chosen. */
  contentRatingPreference?: string
  contentRatingFilters?: string[]
  safeSearch?: boolean
}

const withoutChoice = ['Everyone', 'Teen']

export const ladderUpTo = (rating: string) => ratingLadder.slice(0, ratingLadder.indexOf(rating) + 1)

/** The ratings that a filtered list asks for. People see all of their own content. */
export function getContentRatingFilters({
  contentRatingPreference,
  contentRatingFilters,
  safeSearch,
  isCurrentUser,
}: RatingSettings & { isCurrentUser?: boolean }) {
  if (isCurrentUser) return ['Unrated']
  // Safe search leaves out what nobody has rated; asked for alone, it would find nothing.
  if (safeSearch && contentRatingFilters?.length && contentRatingFilters.every((one) => one === 'Unrated'))
    return ['Everyone']
  if (contentRatingFilters?.length) return contentRatingFilters
  return contentRatingPreference ? ladderUpTo(contentRatingPreference) : withoutChoice
}

/** Every rating up to the highest one chosen. */
export function getRatingsUpToHighest({ contentRatingPreference, contentRatingFilters }: RatingSettings) {
  const highest = contentRatingFilters?.length
    ? contentRatingFilters.reduce((one, other) =>
        ratingLadder.indexOf(other) > ratingLadder.indexOf(one) ? other : one,
      )
    : contentRatingPreference
  return highest ? ladderUpTo(highest) : withoutChoice
}

export const getHighestRating = (ratings: readonly string[]) =>
  ratingLadder.findLast((rating) => ratings.includes(rating)) ?? 'Everyone'
