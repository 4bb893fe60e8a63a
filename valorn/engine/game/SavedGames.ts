import type { GameState } from '../records/gameState'
import type { NetworkClient } from './NetworkClient'
import { oneByOne } from './oneByOne'
import { toError } from './toError'

/** The slots on the service. Requests go one by one, so that none of them meets an older save than it should. */
export class SavedGames {
  private inTurn = oneByOne()

  constructor(private networkClient: NetworkClient) {}

  load(slot: number) {
    return this.inTurn(() => this.networkClient.loadGame(slot))
  }

  delete(slot: number) {
    return this.inTurn(() => this.networkClient.deleteSave(slot))
  }

  /** Gives the reason when it failed. */
  save(gameState: GameState, slot: number) {
    return this.inTurn(async () => {
      try {
        const { success, message } = await this.networkClient.saveGame(gameState, slot)
        return success ? undefined : new Error(message || 'Save game failed')
      } catch (error) {
        return toError(error, 'Save game failed')
      }
    })
  }
}
