import type { GameState } from '../records/gameState'
import { getIntents } from '../turn/turnRecords'

/** Whether damage was dealt this turn, or somebody means to deal it. */
export function isInCombat(gameState: GameState) {
  const damage = gameState.systemResults.planning?.damageResults ?? []
  return damage.length > 0 || getIntents(gameState).some(({ type }) => type === 'attack' || type === 'subdue')
}
