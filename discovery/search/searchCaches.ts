import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'

import type { Operation, SearchInput } from '../../foundation/graphql/operations'
import { CardFragments } from '../card/CardSearchable'
import type { CardContent } from '../card/CardSearchable'

const GET_SEARCH_DATA_NO_CACHE: Operation<'GetSearchDataNoCache'> = gql`
  query GetSearchDataNoCache($input: SearchInput) {
    searchNoCache(input: $input) {
      id
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

const GET_SEARCH_DATA_MINUTE_CACHE: Operation<'GetSearchDataMinuteCache'> = gql`
  query GetSearchDataMinuteCache($input: SearchInput) {
    searchMinuteCache(input: $input) {
      id
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

const GET_SEARCH_DATA_HOUR_CACHE: Operation<'GetSearchDataHourCache'> = gql`
  query GetSearchDataHourCache($input: SearchInput) {
    searchHourCache(input: $input) {
      id
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

const GET_SEARCH_DATA_DAY_CACHE: Operation<'GetSearchDataDayCache'> = gql`
  query GetSearchDataDayCache($input: SearchInput) {
    searchDayCache(input: $input) {
      id
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

export type SearchKey = 'searchNoCache' | 'searchMinuteCache' | 'searchHourCache' | 'searchDayCache'

/** All tiers answer alike, each in the field that its `key` names. */
export type SearchData = Partial<Record<SearchKey, CardContent[] | null>>

export interface SearchCache {
  query: TypedDocumentNode<SearchData, { input?: SearchInput | null }>
  key: SearchKey
}

/** The service's search, by how long it keeps an answer. */
export const searchCaches: readonly SearchCache[] = [
  { query: GET_SEARCH_DATA_NO_CACHE, key: 'searchNoCache' },
  { query: GET_SEARCH_DATA_MINUTE_CACHE, key: 'searchMinuteCache' },
  { query: GET_SEARCH_DATA_HOUR_CACHE, key: 'searchHourCache' },
  { query: GET_SEARCH_DATA_DAY_CACHE, key: 'searchDayCache' },
]

/** The further back a list reaches, the older its answer may be; people see their own changes at once. */
export function searchCacheFor(timeRange: string | undefined, isOwnProfile: boolean) {
  const [noCache, minuteCache, hourCache, dayCache] = searchCaches
  const days = Number(timeRange) || 0
  if (isOwnProfile) return noCache
  if (days === 0 || days >= 30) return dayCache
  return days < 7 ? minuteCache : hourCache
}
