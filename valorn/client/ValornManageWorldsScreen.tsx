import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function ValornManageWorldsScreen() {
  return <EmptyPage title="Valorn" />
}
