import { findPlayer } from '../../engine'
import type { GameState } from '../../engine'
import type { SavedGame } from '../state/ValornState'

/** What the list tells of a game, by the game itself. */
export function savedGameOf(
  { gameConfig, players, partyState }: GameState,
  titleOf: (worldShortId: string) => string | undefined,
): SavedGame {
  const { saveSlot, startingPlayer, worldShortId } = gameConfig
  const hero = findPlayer({ players }, startingPlayer)?.player ?? Object.values(players)[0]
  return {
    slotNumber: saveSlot,
    characterName: hero?.characterName,
    characterLevel: hero?.characterLevel,
    className: hero?.class.name,
    portraitUrl: hero?.portraitUrl,
    location: partyState.currentLocation,
    worldShortId,
    worldTitle: titleOf(worldShortId),
  }
}

/** The list with the games that are newer here laid over it. */
export function layOver(saves: SavedGame[], newer: SavedGame[]) {
  const bySlot = new Map([...saves, ...newer].map((game) => [game.slotNumber, game]))
  return [...bySlot.values()].sort((one, other) => one.slotNumber - other.slotNumber)
}
