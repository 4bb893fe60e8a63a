/** What a saver's key begins with that holds the game of a slot. */
export const GAME_SAVER = 'valorn game'

/** The first slot that nothing is saved in. They count from 1. */
export function firstFreeSlot(taken: Iterable<number>) {
  const slots = new Set(taken)
  let slot = 1
  while (slots.has(slot)) slot += 1
  return slot
}

/** The slot that a text means; nothing when it is no whole number of at least 1. */
export function readSlot(text: string | undefined) {
  const slot = Number(text?.trim() || NaN)
  return Number.isSafeInteger(slot) && slot >= 1 ? slot : undefined
}
