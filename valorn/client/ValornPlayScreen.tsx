import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function ValornPlayScreen() {
  return <EmptyPage title="Valorn" />
}
