import { DiscoverPageWrapper } from './discover/DiscoverPageWrapper'
import { SearchProvider } from './search/SearchProvider'

export function DiscoverScreen() {
  return (
    <SearchProvider screen="discover">
      <DiscoverPageWrapper title="Discover" />
    </SearchProvider>
  )
}
