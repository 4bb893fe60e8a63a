/*
 * Runs the same settings through both functions, since lists and carousels read them differently:
 * a list takes the chosen ratings as they are, a carousel fills up the ladder to the highest.
 */
import { getContentRatingFilters, getRatingsUpToHighest, type RatingSettings } from './contentRatings'

// An empty filter list counts as no choice, so the preference decides. A rating off the ladder has
// index -1: as a preference it yields an empty list, and among filters it loses to "Mature".
test.each<[RatingSettings & { isCurrentUser?: boolean }, string[], string[]]>([
  [{}, ['Everyone', 'Teen'], ['Everyone', 'Teen']],
  [{ contentRatingPreference: 'Everyone' }, ['Everyone'], ['Everyone']],
  [
    { contentRatingPreference: 'Mature', contentRatingFilters: [] },
    ['Everyone', 'Teen', 'Mature'],
    ['Everyone', 'Teen', 'Mature'],
  ],
  [
    { contentRatingPreference: 'Mature', contentRatingFilters: ['Teen', 'Everyone'] },
    ['Teen', 'Everyone'],
    ['Everyone', 'Teen'],
  ],
  [{ contentRatingFilters: ['odd', 'Mature'] }, ['odd', 'Mature'], ['Everyone', 'Teen', 'Mature']],
  [{ contentRatingPreference: 'odd' }, [], []],
  [
    { contentRatingFilters: ['Unrated'], safeSearch: true },
    ['Everyone'],
    ['Everyone', 'Teen', 'Mature', 'Unrated'],
  ],
  [{ contentRatingFilters: ['Teen'], isCurrentUser: true }, ['Unrated'], ['Everyone', 'Teen']],
])('%j lists %j, and carousels show %j', (settings, listed, inCarousels) => {
  expect(getContentRatingFilters(settings)).toEqual(listed)
  expect(getRatingsUpToHighest(settings)).toEqual(inCarousels)
})
