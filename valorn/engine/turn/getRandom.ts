import { uniformFloat64 } from 'pure-rand/distribution/uniformFloat64'
import { xoroshiro128plus } from 'pure-rand/generator/xoroshiro128plus'
import type { GameState } from '../records/gameState'

/** In [0, 1). All turn long the same key gives the same number, so everyone who uses it agrees. */
export function getRandom({ engineState }: Pick<GameState, 'engineState'>, key: string) {
  return uniformFloat64(xoroshiro128plus(hash(engineState.seed + key)))
}

/** FNV-1a over the text's code units. */
function hash(text: string) {
  let value = 0x811c9dc5
  for (let index = 0; index < text.length; index++) {
    value = Math.imul(value ^ text.charCodeAt(index), 0x01000193)
  }
  // Mixed once more, or keys of the same length would give numbers that go together.
  return Math.imul(value ^ (value >>> 15), 0x2c1b3c6d)
}
