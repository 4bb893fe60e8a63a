import { gql } from '@apollo/client'

import type { Operation, SearchInput } from '../../foundation/graphql/operations'
import type { UserSettings } from '../../foundation/settings/SettingsProvider'
import { CardFragments } from '../card/CardSearchable'
import { getRatingsUpToHighest } from '../ratings/contentRatings'
import type { SearchCache } from '../search/searchCaches'
import type { Carousel } from './carousel'

const NO_CACHE: Operation<'GetCarouselContentNoCache'> = gql`
  query GetCarouselContentNoCache($input: SearchInput) {
    searchNoCache(input: $input) {
      id
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

const MINUTE_CACHE: Operation<'GetCarouselContentMinuteCache'> = gql`
  query GetCarouselContentMinuteCache($input: SearchInput) {
    searchMinuteCache(input: $input) {
      id
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

const HOUR_CACHE: Operation<'GetCarouselContentHourCache'> = gql`
  query GetCarouselContentHourCache($input: SearchInput) {
    searchHourCache(input: $input) {
      id
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

const DAY_CACHE: Operation<'GetCarouselContentDayCache'> = gql`
  query GetCarouselContentDayCache($input: SearchInput) {
    searchDayCache(input: $input) {
      id
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

/** The searches by the `cachingBehavior` that asks for them. */
export const carouselSearches = new Map<string | undefined, SearchCache>([
  ['noCache', { query: NO_CACHE, key: 'searchNoCache' }],
  ['oneMinute', { query: MINUTE_CACHE, key: 'searchMinuteCache' }],
  ['oneHour', { query: HOUR_CACHE, key: 'searchHourCache' }],
  ['oneDay', { query: DAY_CACHE, key: 'searchDayCache' }],
])

/** What a carousel says in the search's own words. */
const searchFields = [
  'sortOrder',
  'tags',
  'notTags',
  'curationTags',
  'notCurationTags',
  'creators',
  'following',
  'minTotalPlays',
  'minTotalComments',
  'minTotalSaves',
  'minTotalVotes',
  'usesScripts',
  'limit',
] as const

export function carouselInput({ id, details }: Carousel, settings: UserSettings = {}): SearchInput {
  const { daysAgo, contentType, ...search } = details ?? {}
  const ratings = getRatingsUpToHighest(settings)
  return {
    carouselId: id,
    contentType: contentType || 'scenario',
    ...(daysAgo && { timeRange: String(daysAgo) }),
    ...Object.fromEntries(searchFields.filter((name) => name in search).map((name) => [name, search[name]])),
    contentRatingFilters: settings.safeSearch ? ratings.filter((rating) => rating !== 'Unrated') : ratings,
  }
}

/** Keeps the first stories of each author; without a cap above 0, all. */
export function capPerAuthor<Story extends { userId: string }>(
  stories: readonly Story[],
  maxPerUser: number | null | undefined,
) {
  if (!maxPerUser || maxPerUser < 0) return stories
  const kept = new Map<string, number>()
  return stories.filter(({ userId }) => {
    const count = (kept.get(userId) ?? 0) + 1
    kept.set(userId, count)
    return count <= maxPerUser
  })
}
