import { EmptyPage } from '../../foundation/navigation/EmptyPage'
import { OnceStarted } from './state/OnceStarted'

export function ValornCreateCharacterScreen() {
  return (
    <OnceStarted>
      <EmptyPage title="Valorn" />
    </OnceStarted>
  )
}
