/**
 * Turns a text into repeatable numbers: the seed is hashed into one 32-bit state, which each call
 * of `next` advances. The other methods draw through `next`, so an added or dropped draw changes
 * what follows.
 */
export interface Random {
  /** A number in [0, 1). */
  next(): number
  between(low: number, high: number): number
  /**
   * Both ends can come up: whole(0, 2) gives 0, 1 or 2.
   */
  whole(low: number, high: number): number
  pick<T>(list: readonly T[]): T
  chance(probability: number): boolean
}

/** The same text gives the same numbers, on every machine and at every start. */
export function seededRandom(seed: string): Random {
  let state = 2166136261
  for (const character of seed) state = Math.imul(state ^ character.codePointAt(0)!, 16777619)
  state = Math.imul(state ^ (state >>> 16), 0x45d9f3b)
  state = Math.imul(state ^ (state >>> 15), 0x2c1b3c6d)

  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    // Made unsigned first, so the quotient stays from 0 to just under 1.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  const between = (low: number, high: number) => low + next() * (high - low)
  const whole = (low: number, high: number) => Math.floor(between(low, high + 1))

  return {
    next,
    between,
    whole,
    // An empty list gives undefined.
    pick: (list) => list[whole(0, list.length - 1)],
    chance: (probability) => next() < probability,
  }
}
