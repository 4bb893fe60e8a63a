import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function FirebaseCustomEmailHandlersScreen() {
  return <EmptyPage title="Account" />
}
