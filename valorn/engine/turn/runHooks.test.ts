/*
 * Checks that runHooks picks hooks by phase, orders them by priority and hands on the last state
 * returned.
 */
import { newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { runHooks } from './runHooks'

test('hooks of the phase run by priority, and the last state given goes on', () => {
  const game = newGame({ engineState: { phase: 'Planning' } })
  const replaced = newGame()
  const calls: string[] = []
  const world = newWorld()
  world.lifecycleHooks.push(
    {
      phase: 'Planning',
      priority: 2,
      // Hooks get the original game, not an earlier hook's result. This one returns undefined, so
      // `replaced` stands.
      hook: (state) => void calls.push(state === game ? 'late' : 'wrong state'),
    },
    { phase: 'Story', priority: 0, hook: () => void calls.push('wrong phase') },
    { phase: 'Planning', priority: 1, hook: () => (calls.push('early'), replaced) },
  )
  expect(runHooks(game, world)).toBe(replaced)
  expect(calls).toEqual(['early', 'late'])
  expect(runHooks(game, newWorld())).toBe(game)
})
