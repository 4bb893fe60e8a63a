import { ModePage } from './ModePage'

export const ValornCreateCharacterScreen = () => <ModePage name="CreateCharacter" />
