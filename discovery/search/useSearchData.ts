import { useApolloClient, useQuery } from '@apollo/client/react'
import { useMemo, useRef, useState } from 'react'

import type { SearchInput } from '../../foundation/graphql/operations'
import { useMissing } from '../../foundation/graphql/reconnection'
import { useUser } from '../../foundation/user/useUser'
import { useEvent } from '../../kit'
import { appendStories } from './appendStories'
import { searchCacheFor } from './searchCaches'
import type { SearchFilters, SearchScreen } from './searchFilters'
import { PAGE_SIZE, searchInput } from './searchInput'

/** How long a list leaves the service alone after a page that it failed to bring, in milliseconds. */
const PAUSE_AFTER_FAILURE = 10_000

interface Page {
  input?: SearchInput
  isOnItsWay: boolean
  failedAt: number
}

const noPage: Page = { isOnItsWay: false, failedAt: -Infinity }

interface SearchDataOptions {
  screen: SearchScreen
  filters: SearchFilters
}

/** Runs the search that the filters describe, page by page. */
export function useSearchData({ screen, filters }: SearchDataOptions) {
  const client = useApolloClient()
  const { user } = useUser()
  const isOwnProfile =
    screen === 'profile' && Boolean(filters.username) && filters.username === user?.username
  const input = useMemo(() => searchInput(filters), [filters])
  const { query, key } = searchCacheFor(filters.timeRange, isOwnProfile)
  const { data, loading, error, refetch } = useQuery(query, { variables: { input } })
  const contentList = useMemo(() => data && (data[key] ?? []), [data, key])

  const [end, setEnd] = useState<{ input?: SearchInput; isReached: boolean }>({ isReached: false })
  if (contentList && !loading && end.input !== input) {
    setEnd({ input, isReached: contentList.length < PAGE_SIZE })
  }
  const noMoreResults = (end.input === input && end.isReached) || (!loading && contentList?.length === 0)

  const lastPage = useRef(noPage)

  const askAgain = useEvent(async () => {
    // A page that is on its way continued the list as it was.
    lastPage.current = noPage
    try {
      const answer = await refetch()
      setEnd({ input, isReached: (answer.data?.[key]?.length ?? 0) < PAGE_SIZE })
    } catch {
      // The query reports it as `error`. It may yet be sent again, and bring the first page alone.
      setEnd({ isReached: false })
    }
  })

  const paginate = useEvent(async () => {
    if (loading || noMoreResults || !contentList) return
    const { isOnItsWay, failedAt } = lastPage.current
    const isSameList = lastPage.current.input === input
    if (isSameList && (isOnItsWay || Date.now() < failedAt + PAUSE_AFTER_FAILURE)) return

    const page: Page = { input, isOnItsWay: true, failedAt: -Infinity }
    lastPage.current = page
    try {
      // What is shown may be a moment behind.
      const held = client.readQuery({ query, variables: { input } })?.[key] ?? []
      const offset = held.length
      const answer = await client.query({
        query,
        variables: { input: { ...input, offset } },
        fetchPolicy: 'no-cache',
      })
      const known = new Set(held.map(({ id }) => id))
      const fresh = (answer.data?.[key] ?? []).filter(({ id }) => !known.has(id) && known.add(id))
      if (fresh.length) await appendStories(client.cache, { key, input, length: offset }, fresh)
      else if (lastPage.current === page) setEnd({ input, isReached: true })
    } catch {
      // The link has reported it. The next scroll may ask again, but not at once.
      page.failedAt = Date.now()
    }
    page.isOnItsWay = false
  })

  // Who waits at the list's end has nothing left to scroll.
  useMissing(
    () => (lastPage.current.isOnItsWay ? undefined : lastPage.current.failedAt !== noPage.failedAt),
    () => {
      lastPage.current = noPage
      void paginate()
    },
  )

  return {
    contentList,
    loading,
    refetch: askAgain,
    paginate,
    noMoreResults,
    noContentMessage: loading ? '' : describeNothing(filters, contentList),
    error: error?.message ?? '',
  }
}

const nothingFound: Record<string, string> = {
  adventure: 'No Adventures found.',
  scenario: 'No Scenarios found.',
}

function describeNothing({ searchTerm, contentType = '' }: SearchFilters, list?: readonly unknown[]) {
  if (searchTerm && !list?.length) return `Nothing found with search term ${searchTerm}.`
  return nothingFound[contentType] ?? ''
}
