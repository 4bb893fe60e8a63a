/** From each difficulty to the score that meets it. */
const baseChecks = {
  simple: 0,
  easy: 20,
  medium: 30,
  'somewhat hard': 40,
  hard: 60,
  'very hard': 80,
  'extremely hard': 100,
  impossible: 200,
}

export const difficulties = Object.keys(baseChecks) as (keyof typeof baseChecks)[]

/** 0 for a difficulty nobody knows. */
export function getBaseCheck(difficulty: string) {
  return baseChecks[difficulties.find((known) => known === difficulty) ?? 'simple']
}
