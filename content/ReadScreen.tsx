import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function ReadScreen() {
  return <EmptyPage title="Read" />
}
