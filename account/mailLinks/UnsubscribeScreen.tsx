import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function UnsubscribeScreen() {
  return <EmptyPage title="Unsubscribe" />
}
