/** Rounds down, but takes 1.9999999999999996 (20 × (1 − 0.9)) for the 2 it stands for. */
export function roundDown(value: number) {
  return Math.floor(value + 1e-9) + 0
}

/** Rounds to the nearest whole number, halves upwards. Never gives −0. */
export function roundHalfUp(value: number) {
  return Math.floor(value + 0.5 + 1e-9) + 0
}
