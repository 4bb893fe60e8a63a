import type { ApolloCache } from '@apollo/client'

import { GET_RECENTLY_PLAYED } from '../../discovery/actions/recentlyPlayed'
import type { GetRecentlyPlayedQuery } from '../../foundation/graphql/operations'

const isAnswer = (data: unknown): data is GetRecentlyPlayedQuery =>
  Array.isArray((data as Partial<GetRecentlyPlayedQuery> | null | undefined)?.recentlyPlayed)

/** Shows on the home screen at once what the play page has played. */
export function writeRecentlyPlayed(cache: ApolloCache, data: unknown, variables: unknown) {
  if (isAnswer(data)) cache.writeQuery({ query: GET_RECENTLY_PLAYED, data, variables: Object(variables) })
}
