import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useMemo } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { CardFragments } from '../card/CardSearchable'
import type { CardContent } from '../card/CardSearchable'

export const GET_RECENTLY_PLAYED: Operation<'GetRecentlyPlayed'> = gql`
  query GetRecentlyPlayed($interval: String, $limit: Int) {
    recentlyPlayed(interval: $interval, limit: $limit) {
      id
      deletedAt
      isOwner
      ... on Adventure {
        userJoined
      }
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

/** The one list that the home screen shows and everybody writes to. */
export const RECENTLY_PLAYED = { interval: 'all', limit: 10 }

/** The stories that the person played last and may go on with. */
export function useRecentlyPlayed() {
  const { data } = useQuery(GET_RECENTLY_PLAYED, { variables: RECENTLY_PLAYED })
  const content = useMemo(() => latestOwnStories(data?.recentlyPlayed ?? []), [data])
  return { content, loading: !data }
}

/** Stories edited at the same moment stand in the reverse of the service's order. */
export function latestOwnStories<Story extends CardContent>(stories: readonly Story[]) {
  const isOwn = (story: Story) => story.isOwner || (story.__typename === 'Adventure' && story.userJoined)
  return stories
    .filter((story) => !story.deletedAt && isOwn(story))
    .reverse()
    .sort((one, other) => compare(other.editedAt, one.editedAt))
}

/** Stories without a date count as the newest. */
function compare(one: string | null, other: string | null) {
  if (one === other) return 0
  if (!one || !other) return one ? -1 : 1
  return one < other ? -1 : 1
}
