// All of the mode that weighs something, in one piece. The browser build loads what several pieces share with the
// home tab: nobody else imports the engine, and these only on demand.

export { CreateCharacter } from './creation/CreateCharacter'
export { Play } from './play/Play'
export { Musician } from './sound/music/Musician'
export { EngineHost } from './state/EngineHost'
export { ManageWorlds } from './worlds/ManageWorlds'
