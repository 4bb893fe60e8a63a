import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'
import { findCharacterKey } from './findCharacter'

/** Whether somebody of the world, or of the game in it, goes by this name. */
export function isNameTaken(
  name: string,
  { worldConfig }: WorldState,
  gameState?: Pick<GameState, 'players' | 'npcs'>,
) {
  const { npcs } = worldConfig
  const key =
    findCharacterKey({ players: {}, npcs }, name) ?? (gameState && findCharacterKey(gameState, name))
  return key !== undefined
}

/** Two people of one name couldn't be told apart. Who gives none gets one that is free. */
export function checkNewName(name: string, worldState: WorldState, gameState?: GameState) {
  if (isNameTaken(name.trim(), worldState, gameState)) throw new Error(`The name ${name} is already in use`)
}
