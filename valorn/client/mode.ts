// All of the mode that weighs something, in one piece that laterMode.ts fetches.

export { CreateCharacter } from './creation/CreateCharacter'
export { Play } from './play/Play'
export { Musician } from './sound/music/Musician'
export { EngineHost } from './state/EngineHost'
export { ManageWorlds } from './worlds/ManageWorlds'
