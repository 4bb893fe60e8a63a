import type { ApolloCache } from '@apollo/client'

import { GET_RECENTLY_PLAYED } from '../../discovery/actions/recentlyPlayed'
import type { GetRecentlyPlayedQuery } from '../../foundation/graphql/operations'

type Story = NonNullable<GetRecentlyPlayedQuery['recentlyPlayed']>[number]

const isStory = (entry: unknown): entry is Story => {
  const { __typename, id } = Object(entry)
  return (__typename === 'Adventure' || __typename === 'Scenario') && typeof id === 'string'
}

/** Shows on the home screen at once what the play page has played. */
export function writeRecentlyPlayed(cache: ApolloCache, data: unknown, variables: unknown) {
  const { recentlyPlayed } = Object(data)
  if (!Array.isArray(recentlyPlayed)) return
  // One odd entry would stay in the cache, and fail every list that is written after it.
  const stories = recentlyPlayed.filter(isStory)
  cache.writeQuery({
    query: GET_RECENTLY_PLAYED,
    data: { recentlyPlayed: stories },
    variables: Object(variables),
  })
}
