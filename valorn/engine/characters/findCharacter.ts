import type { CharacterState } from '../records/character'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import { roundHalfUp } from '../rounding'
import { findKey } from './names'

// Players are stored under the name as typed ("rolf the bold"), while commands and AI answers carry the
// capitalised one. Everyone who has a name from outside finds its record here, and writes under the key found.

export function findPlayer(
  { players }: Pick<GameState, 'players'>,
  name: string | undefined,
): { key: string; player: CharacterState } | undefined {
  const key = findKey(players, name, (player) => player.characterName)
  return key === undefined ? undefined : { key, player: players[key] }
}

export function findNPC(
  { npcs }: Pick<GameState, 'npcs'>,
  name: string | undefined,
): { key: string; npc: NPC } | undefined {
  const key = findKey(npcs, name, (npc) => npc.name)
  return key === undefined ? undefined : { key, npc: npcs[key] }
}

/** The key of the player, else of the NPC, that a name means. The party's members are such keys. */
export function findCharacterKey(gameState: Pick<GameState, 'players' | 'npcs'>, name: string | undefined) {
  return findPlayer(gameState, name)?.key ?? findNPC(gameState, name)?.key
}

/** The player, else the NPC, that a name means. */
export function findCharacter(
  gameState: Pick<GameState, 'players' | 'npcs'>,
  name: string | undefined,
): CharacterState | NPC | undefined {
  return findPlayer(gameState, name)?.player ?? findNPC(gameState, name)?.npc
}

/** The name that everybody reads, for one in any spelling. */
export function getShownName(gameState: Pick<GameState, 'players' | 'npcs'>, name: string) {
  return findPlayer(gameState, name)?.player.characterName ?? findNPC(gameState, name)?.npc.name ?? name
}

export function validatePlayer(gameState: GameState, name: string) {
  const found = findPlayer(gameState, name)
  if (!found) throw new Error(`Player ${name} not found in game state`)
  return found.player
}

export const getPlayer = validatePlayer

export function getStartingPlayer({ gameConfig }: GameState) {
  if (!gameConfig.startingPlayer) throw new Error('Error: Invalid starting player!')
  return gameConfig.startingPlayer
}

export function isPartyMember(gameState: GameState, name: string | undefined) {
  const key = findCharacterKey(gameState, name)
  return gameState.partyState.partyMembers.some(
    (member) => member === name || (key !== undefined && findCharacterKey(gameState, member) === key),
  )
}

/** The rounded mean; a member without a record doesn't count. */
export function getPartyAverageLevel(gameState: GameState) {
  const levels = gameState.partyState.partyMembers
    .map((name) => findPlayer(gameState, name)?.player.characterLevel ?? findNPC(gameState, name)?.npc.level)
    .filter((level) => level !== undefined)
  if (levels.length === 0) return 0
  return roundHalfUp(levels.reduce((sum, level) => sum + level, 0) / levels.length)
}
