import { CreateCharacter } from './creation/CreateCharacter'
import { OnceStarted } from './state/OnceStarted'

export function ValornCreateCharacterScreen() {
  return (
    <OnceStarted>
      <CreateCharacter />
    </OnceStarted>
  )
}
