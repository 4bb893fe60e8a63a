import type { NormalizedCacheObject } from '@apollo/client'
import { useApolloClient, useFragment } from '@apollo/client/react'
import { useState } from 'react'

import { CardFragments, type CardContent } from '../discovery/card/CardSearchable'

interface ContentKey {
  contentType?: string
  shortId?: string
}

/** What a list's card has left of a story in the cache, to be shown until the whole of it is there. */
export function useHeldCard(key: ContentKey): CardContent | null {
  const { cache } = useApolloClient()
  const [record] = useState(() => findRecord(cache.extract() as NormalizedCacheObject, key))
  const { data, complete } = useFragment<CardContent>({
    fragment: CardFragments.searchable,
    from: record ?? null,
  })
  return complete ? (data as CardContent) : null
}

const typeNames: Record<string, string> = { adventure: 'Adventure', scenario: 'Scenario' }

/** The cache knows its records by their ids, and a route by its short id. */
function findRecord(records: NormalizedCacheObject, { contentType = '', shortId }: ContentKey) {
  const prefix = `${typeNames[contentType]}:`
  return Object.keys(records).find((id) => id.startsWith(prefix) && records[id]?.shortId === shortId)
}
