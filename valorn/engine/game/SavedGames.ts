import type { GameState } from '../records/gameState'
import type { NetworkClient } from './NetworkClient'
import { oneByOne } from './oneByOne'
import { toError } from './toError'

interface WaitingSave {
  gameState: GameState
  error?: Promise<Error | undefined>
}

/** The slots on the service. Requests go one by one, so that none of them meets an older save than it should. */
export class SavedGames {
  private inTurn = oneByOne()
  private waiting = new Map<number, WaitingSave>()

  constructor(private networkClient: NetworkClient) {}

  load(slot: number) {
    return this.inTurn(() => this.networkClient.loadGame(slot))
  }

  delete(slot: number) {
    return this.inTurn(() => this.networkClient.deleteSave(slot))
  }

  /** Gives the reason when it failed. While a save waits, it gives way to a newer one for its slot. */
  save(gameState: GameState, slot: number) {
    const older = this.waiting.get(slot)
    if (older) {
      older.gameState = gameState
      return older.error
    }
    const save: WaitingSave = { gameState }
    this.waiting.set(slot, save)
    save.error = this.inTurn(() => {
      this.waiting.delete(slot)
      return this.send(save.gameState, slot)
    })
    return save.error
  }

  private async send(gameState: GameState, slot: number) {
    try {
      const { success, message } = await this.networkClient.saveGame(gameState, slot)
      return success ? undefined : new Error(message || 'Save game failed')
    } catch (error) {
      return toError(error, 'Save game failed')
    }
  }
}
