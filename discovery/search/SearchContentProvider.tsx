import { createContext, useContext, type ReactNode } from 'react'

import type { CardContent } from '../card/CardSearchable'
import type { SearchFilters, SearchScreen } from './searchFilters'

export interface SearchContent {
  contentItems: readonly CardContent[]
  hasItems: boolean
  loading: boolean
  refetch: () => void
  paginate: () => void
  noMoreResults: boolean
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

export function SearchContentProvider({ children }: SearchContentProviderProps) {
  return children
}
