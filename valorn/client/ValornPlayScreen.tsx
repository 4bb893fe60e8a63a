import { Play } from './play/Play'
import { OnceStarted } from './state/OnceStarted'

export function ValornPlayScreen() {
  return (
    <OnceStarted>
      <Play />
    </OnceStarted>
  )
}
