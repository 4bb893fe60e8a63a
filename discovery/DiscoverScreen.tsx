import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function DiscoverScreen() {
  return <EmptyPage title="Discover" />
}
