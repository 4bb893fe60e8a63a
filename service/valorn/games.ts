import { now } from '../clock'
import type { Person } from '../foundation/people'
import { Table } from '../table'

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

const idOf = ({ id }: Person, slotNumber: number) => `${id} ${slotNumber}`

export const gameIn = (person: Person, slotNumber: number) => games.get(idOf(person, slotNumber))

export const saveGame = (person: Person, slotNumber: number, gameState: GameState) =>
  games.add({ id: idOf(person, slotNumber), userId: person.id, slotNumber, gameState, updatedAt: now() })

export const deleteGame = (person: Person, slotNumber: number) => games.remove(idOf(person, slotNumber))

/** Who plays where, without the games themselves. */
export const savesOf = (person: Person) =>
  games
    .all()
    .filter(({ userId }) => userId === person.id)
    .sort((one, other) => one.slotNumber - other.slotNumber)
    .map(({ slotNumber, gameState, updatedAt }) => {
      const { startingPlayer, worldShortId } = (gameState.gameConfig ?? {}) as Record<string, unknown>
      return { slotNumber, startingPlayer, worldShortId, updatedAt }
    })
