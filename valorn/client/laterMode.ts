import { laterPiece } from '../../kit'

/** The engine and its rules weigh more than the rest of the app: they are fetched when somebody first plays. */
const mode = laterPiece(() => import('./mode'))

export const loadMode = mode.load

export const CreateCharacter = mode.component('CreateCharacter')
export const EngineHost = mode.component('EngineHost')
export const ManageWorlds = mode.component('ManageWorlds')
export const Musician = mode.component('Musician')
export const Play = mode.component('Play')
