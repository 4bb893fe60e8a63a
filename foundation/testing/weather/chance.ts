import { uniformFloat64 } from 'pure-rand/distribution/uniformFloat64'
import { mersenne } from 'pure-rand/generator/mersenne'

export type Chance = ReturnType<typeof newChance>

/** The same seed draws the same again. */
export function newChance(seed: number) {
  const generator = mersenne(seed)
  const draw = () => uniformFloat64(generator)
  return {
    /** From 0 to 1. */
    draw,
    pick: <Entry>(entries: readonly Entry[]) => entries[Math.floor(draw() * entries.length)],
    /** One with a 2 comes twice as often as one with a 1. */
    pickByWeight<Entry>(entries: readonly (readonly [weight: number, entry: Entry])[]) {
      let place = draw() * entries.reduce((sum, [weight]) => sum + weight, 0)
      return entries.find(([weight]) => (place -= weight) < 0)![1]
    },
  }
}
