import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function SearchScreen() {
  return <EmptyPage title="Search" />
}
