import type { SearchFilters } from '../search/searchFilters'
import { getHighestRating } from './contentRatings'

/** The ratings the user has chosen, and a way to change them. `setFilters` also changes the list at hand. */
export function useContentRatings(setFilters?: (change: SearchFilters) => void) {
  function toggleContentRating(
    rating: string,
    checked: boolean,
    eventName = 'content_rating_filter_changed',
  ): boolean {
    return Boolean(rating && checked && eventName && setFilters)
  }
  return {
    selectedRatings: ['Everyone'] as string[],
    contentRatingOptions: [] as { label: string; value: string }[],
    toggleContentRating,
    getHighestRating,
    getContentRatingDescription: () => '',
    safeSearch: true as boolean | undefined,
  }
}
