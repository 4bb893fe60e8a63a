import type { GameState } from '../records/gameState'
import type { NetworkClient } from './NetworkClient'
import { oneByOne } from './oneByOne'
import { toError } from './toError'

/** Why a save has failed, if it has. */
type Failure = Error | undefined

interface Save {
  gameState: GameState
  mayReplace: boolean
  hasBegun: boolean
  /** What becomes of it if it isn't sent to this slot. */
  instead?: Promise<Failure>
}

/** The slots on the service. Requests for a slot go one by one, so that none meets an older save than it should. */
export class SavedGames {
  private turns = new Map<number, ReturnType<typeof oneByOne>>()
  /** The last in line for each slot, if that is a save. */
  private last = new Map<number, { save: Save; failure: Promise<Failure> }>()

  constructor(private networkClient: NetworkClient) {}

  load(slot: number) {
    return this.inTurn(slot, () => this.networkClient.loadGame(slot))
  }

  delete(slot: number) {
    return this.inTurn(slot, () => this.networkClient.deleteSave(slot))
  }

  /** Gives the reason when it failed. A save that still waits takes the newer state along. */
  save(gameState: GameState, slot: number, mayReplace = false): Promise<Failure> {
    const last = this.last.get(slot)
    if (last && !last.save.hasBegun) {
      last.save.gameState = gameState
      last.save.mayReplace ||= mayReplace
      return last.failure
    }
    const save: Save = { gameState, mayReplace, hasBegun: false }
    const failure = this.inTurn(slot, () => {
      save.hasBegun = true
      return save.instead ?? this.send(save, slot)
    })
    this.last.set(slot, { save, failure })
    // A long game takes 20 MB.
    void failure.then(() => {
      if (this.last.get(slot)?.save === save) this.last.delete(slot)
    })
    return failure
  }

  /** Games that wait for an earlier request to their slot. */
  get waiting() {
    return [...this.last].flatMap(([slot, { save }]) =>
      save.hasBegun || save.mayReplace ? [] : [{ slot, gameState: save.gameState }],
    )
  }

  /** The game of the first slot goes on in the second one, and so does a save of it that still waits. */
  move(from: number, to: number) {
    const save = this.callOff(from)
    if (save) save.instead = this.save(save.gameState, to)
  }

  /** A save that still waits is of the game that has just made way for the one in this slot. */
  drop(slot: number) {
    const save = this.callOff(slot)
    if (save) save.instead = Promise.resolve(undefined)
  }

  /** Gives the save that still waits, unless somebody has named its slot. */
  private callOff(slot: number) {
    const save = this.last.get(slot)?.save
    if (!save || save.hasBegun || save.mayReplace) return undefined
    this.last.delete(slot)
    return save
  }

  private async send({ gameState, mayReplace }: Save, slot: number): Promise<Failure> {
    try {
      const { success, message } = await this.networkClient.saveGame(gameState, slot, mayReplace)
      return success ? undefined : new Error(message || 'Save game failed')
    } catch (error) {
      return toError(error, 'Save game failed')
    }
  }

  private inTurn<Result>(slot: number, request: () => Promise<Result>) {
    this.last.delete(slot)
    const turn = this.turns.get(slot) ?? oneByOne()
    this.turns.set(slot, turn)
    return turn(request)
  }
}
