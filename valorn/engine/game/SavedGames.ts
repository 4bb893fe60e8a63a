import type { GameState } from '../records/gameState'
import type { NetworkClient } from './NetworkClient'
import { oneByOne } from './oneByOne'
import { toError } from './toError'

/** The slots on the service. Requests for a slot go one by one, so that none meets an older save than it should. */
export class SavedGames {
  private turns = new Map<number, ReturnType<typeof oneByOne>>()

  constructor(private networkClient: NetworkClient) {}

  load(slot: number) {
    return this.inTurn(slot, () => this.networkClient.loadGame(slot))
  }

  delete(slot: number) {
    return this.inTurn(slot, () => this.networkClient.deleteSave(slot))
  }

  /** Gives the reason when it failed. */
  save(gameState: GameState, slot: number) {
    return this.inTurn(slot, async () => {
      try {
        const { success, message } = await this.networkClient.saveGame(gameState, slot)
        return success ? undefined : new Error(message || 'Save game failed')
      } catch (error) {
        return toError(error, 'Save game failed')
      }
    })
  }

  private inTurn<Result>(slot: number, request: () => Promise<Result>) {
    const turn = this.turns.get(slot) ?? oneByOne()
    this.turns.set(slot, turn)
    return turn(request)
  }
}
