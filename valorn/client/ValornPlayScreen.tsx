import { EmptyPage } from '../../foundation/navigation/EmptyPage'
import { OnceStarted } from './state/OnceStarted'

export function ValornPlayScreen() {
  return (
    <OnceStarted>
      <EmptyPage title="Valorn" />
    </OnceStarted>
  )
}
