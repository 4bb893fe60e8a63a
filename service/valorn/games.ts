/*
 * Keeps saved games and feedback on turns in memory. A game's id is made of its person and slot,
 * so each slot holds at most one game, and saving, loading and deleting reach it without a search.
 * `gamesOf` gathers the whole games of a person, from which `savesOf` draws a short summary for
 * each slot.
 */
import { now } from '../clock'
import type { Person } from '../foundation/people'
import type { GameState as StoredState } from '../../valorn/engine'
import { Table } from '../table'
import { worldAt } from './worlds'

/**
 * Stored as it comes, without a fixed shape; `savesOf` therefore reads it as a partial state and
 * expects gaps.
 */
type GameState = Record<string, unknown>

interface SavedGame {
  id: string
  userId: string
  slotNumber: number
  gameState: GameState
  updatedAt: string
}

export interface TurnFeedback {
  /** What the player can tell the developers: 8 characters. */
  id: string
  userId: string
  feedback: Record<string, unknown>
  before?: GameState | null
  after: GameState
}

const games = new Table<SavedGame>('valornGames', () => [])
export const turnFeedback = new Table<TurnFeedback>('valornFeedback', () => [])

/**
 * Person "mira" and slot 2 give "mira 2". Everything that reaches a single game has to build its
 * key here.
 */
const idOf = ({ id }: Person, slotNumber: number) => `${id} ${slotNumber}`

export const gameIn = (person: Person, slotNumber: number) => games.get(idOf(person, slotNumber))

/**
 * Replaces the slot's earlier game as a whole; nothing is merged.
 */
export const saveGame = (person: Person, slotNumber: number, gameState: GameState) =>
  games.add({ id: idOf(person, slotNumber), userId: person.id, slotNumber, gameState, updatedAt: now() })

/**
 * Returns false when the slot was empty.
 */
export const deleteGame = (person: Person, slotNumber: number) => games.remove(idOf(person, slotNumber))

/**
 * Filtering makes a new array, so `savesOf` can sort it in place without touching the table.
 */
export const gamesOf = (person: Person) => games.all().filter(({ userId }) => userId === person.id)

/** What a person recognises a game by, without the game itself. */
export const savesOf = (person: Person) =>
  gamesOf(person)
    .sort((one, other) => one.slotNumber - other.slotNumber)
    .map(({ slotNumber, gameState, updatedAt }) => {
      // The hero is the starting player or, if that is missing or names nobody, the first of the
      // players. A game without players still gets its row, with the hero's fields undefined.
      const { gameConfig, players = {}, partyState } = gameState as Partial<StoredState>
      // Games of older versions, too, are in here.
      const hero = players[gameConfig?.startingPlayer ?? ''] ?? Object.values(players)[0]
      return {
        slotNumber,
        saves: gameConfig?.saves,
        startingPlayer: gameConfig?.startingPlayer,
        characterName: hero?.characterName,
        characterLevel: hero?.characterLevel,
        className: hero?.class?.name,
        portraitUrl: hero?.portraitUrl,
        location: partyState?.currentLocation,
        worldShortId: gameConfig?.worldShortId,
        worldTitle: worldAt(gameConfig?.worldShortId)?.title,
        updatedAt,
      }
    })
