import { mergeFilters, screenDefaults, type SearchFilters } from './searchFilters'

export const PAGE_SIZE = 120

/**
 * What a filtered list asks the service for. The cache holds each answer under its exact input, so whoever writes
 * into a list builds the input here too.
 */
export const searchInput = (filters: SearchFilters) => ({
  contentType: 'scenario',
  ...filters,
  limit: PAGE_SIZE,
})

/** The input of a person's own profile as long as they have changed nothing but the type of content. */
export const ownProfileInput = (username: string, contentType: 'adventure' | 'scenario') =>
  searchInput(
    mergeFilters(screenDefaults('profile', { isOwnProfile: true }), {
      contentType,
      username,
      screen: 'profile',
    }),
  )
