import { createContext, useContext, type ReactNode } from 'react'

import { SearchContentProvider } from './SearchContentProvider'
import { screenDefaults, type SearchFilters, type SearchScreen } from './searchFilters'

export interface FilterContext {
  screen: SearchScreen
  filters: SearchFilters
  /** Changes the named fields; undefined clears one. */
  setFilters: (change: SearchFilters) => void
  defaultFilters: SearchFilters
}

const Context = createContext<FilterContext>({
  screen: 'discover',
  filters: {},
  setFilters: () => {},
  defaultFilters: screenDefaults('search'),
})

/** The filters of the list around the caller. */
export const useFilters = () => useContext(Context)

interface SearchProviderProps {
  screen: SearchScreen
  /** Whose content the profile page lists. */
  username?: string
  children?: ReactNode
}

/** Everything in it shares one set of filters and the results that these find. */
export function SearchProvider({ screen, children }: SearchProviderProps) {
  return (
    <SearchContentProvider screen={screen} filters={{}}>
      {children}
    </SearchContentProvider>
  )
}
