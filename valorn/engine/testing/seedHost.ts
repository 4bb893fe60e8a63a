import { uniformFloat64 } from 'pure-rand/distribution/uniformFloat64'
import { xoroshiro128plus } from 'pure-rand/generator/xoroshiro128plus'
import { replaceHost } from '../host'

/** Makes chance repeatable, and the clock move on by a second whenever somebody looks at it. */
export function seedHost(seed = 1) {
  const generator = xoroshiro128plus(seed)
  let time = Date.UTC(2024, 0, 1)
  replaceHost({ random: () => uniformFloat64(generator), now: () => (time += 1000) })
}

/** Every draw gives this number. */
export function fixChance(value: number) {
  replaceHost({ random: () => value })
}
