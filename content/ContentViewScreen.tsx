import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function ContentViewScreen() {
  return <EmptyPage title="Story" />
}
