import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function ValornCreateCharacterScreen() {
  return <EmptyPage title="Valorn" />
}
