import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function TributeScreen() {
  return <EmptyPage title="Valorn's Tribute" />
}
