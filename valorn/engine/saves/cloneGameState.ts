import type { GameState } from '../records/gameState'

/**
 * A deep copy of plain data. Only the vectors are shared: they are most of a long game's weight, and nobody
 * changes one in place.
 */
export function cloneGameState(gameState: GameState): GameState {
  const { embeddings, ...rest } = gameState
  return { ...copy(rest), embeddings: { ...embeddings } }
}

function copy<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map(copy) as Value
  const copied = {} as Value
  for (const key in value) copied[key] = copy(value[key])
  return copied
}
