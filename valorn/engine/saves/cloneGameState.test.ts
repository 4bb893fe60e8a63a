import { getEntry } from '../records/entries'
import { newGame } from '../testing/newGame'
import { newNPC } from '../testing/newWorld'
import { cloneGameState } from './cloneGameState'

test('a copy is the same game, and changes alone', () => {
  const game = newGame({ npcs: { constructor: newNPC() }, embeddings: { a1: [1, 2] } } as object)
  const copy = cloneGameState(game)
  expect(copy).toEqual(game)

  getEntry(copy.npcs, 'constructor')!.name = 'Snik'
  copy.messages.push('A bell rings.')
  delete copy.embeddings.a1
  expect(getEntry(game.npcs, 'constructor')?.name).toBe('Goblin')
  expect(game.messages).toHaveLength(1)
  expect(game.embeddings).toEqual({ a1: [1, 2] })
})
