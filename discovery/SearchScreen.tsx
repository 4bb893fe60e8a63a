import { DiscoverPageWrapper } from './discover/DiscoverPageWrapper'
import { SearchProvider } from './search/SearchProvider'

export function SearchScreen() {
  return (
    <SearchProvider screen="search">
      <DiscoverPageWrapper title="Search" />
    </SearchProvider>
  )
}
