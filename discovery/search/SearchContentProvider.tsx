import { createContext, useContext, useMemo, type ReactNode } from 'react'

import type { CardContent } from '../card/CardSearchable'
import type { SearchFilters, SearchScreen } from './searchFilters'
import { useSearchData } from './useSearchData'

export interface SearchContent {
  contentItems: readonly CardContent[]
  hasItems: boolean
  loading: boolean
  refetch: () => void
  /** Brings the next page, unless one is on its way or there is none. */
  paginate: () => void
  noMoreResults: boolean
  /** What to say where nothing was found. */
  noContentMessage: string
  /** The message, empty while nothing is wrong, and the kind to show it as. */
  error: readonly [message: string, kind: 'error']
}

const Context = createContext<SearchContent>({
  contentItems: [],
  hasItems: false,
  loading: false,
  refetch: () => {},
  paginate: () => {},
  noMoreResults: false,
  noContentMessage: '',
  error: ['', 'error'],
})

/** The results of the list around the caller. */
export const useSearchContent = () => useContext(Context)

interface SearchContentProviderProps {
  screen: SearchScreen
  filters: SearchFilters
  children?: ReactNode
}

export function SearchContentProvider({ screen, filters, children }: SearchContentProviderProps) {
  const { contentList, loading, refetch, paginate, noMoreResults, noContentMessage, error } = useSearchData({
    screen,
    filters,
  })
  const contentItems = useMemo(
    () => contentList?.filter((story) => belongs(story, filters)) ?? [],
    [contentList, filters],
  )

  const content = useMemo<SearchContent>(
    () => ({
      contentItems,
      hasItems: contentItems.length > 0,
      loading,
      refetch,
      paginate,
      noMoreResults,
      noContentMessage,
      error: [error, 'error'],
    }),
    [contentItems, loading, refetch, paginate, noMoreResults, noContentMessage, error],
  )
  return <Context value={content}>{children}</Context>
}

/** A change made anywhere shows here at once, before the service is asked again. */
function belongs({ deletedAt, isSaved }: CardContent, { deletedOnly, savedOnly }: SearchFilters) {
  if (deletedOnly) return Boolean(deletedAt)
  return savedOnly ? isSaved : !deletedAt
}
