/** With the lowest and the highest score of each. */
export const RELATIONSHIP_LEVELS: [name: string, lowest: number, highest: number][] = [
  ['Nemesis', -100, -81],
  ['Antagonist', -80, -61],
  ['Hostile', -60, -41],
  ['Unfriendly', -40, -21],
  ['Cold', -20, -1],
  ['Neutral', 0, 0],
  ['Warm', 1, 20],
  ['Friendly', 21, 40],
  ['Confidant', 41, 60],
  ['Ally', 61, 80],
  ['Devoted', 81, 100],
]

export function getRelationshipLevel(score: number) {
  // Clamped, so -150 counts as -100 and is a Nemesis. The levels are bounded by whole numbers: 0.5
  // lies between two of them and, like NaN, ends up as Neutral.
  const kept = Math.min(100, Math.max(-100, score))
  return (
    RELATIONSHIP_LEVELS.find(([, lowest, highest]) => kept >= lowest && kept <= highest)?.[0] ?? 'Neutral'
  )
}
