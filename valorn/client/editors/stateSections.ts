import type { GameState } from '../../engine'

/** Neither listed nor shown: too long to read, or not for editing. */
const hidden = ['valornVersion', 'embeddings', 'saveSlot']

export const withoutHidden = (state: object) =>
  Object.fromEntries(Object.entries(state).filter(([name]) => !hidden.includes(name)))

/** How long the state and its sections are as text, for a select that tells each section's share. */
export function measureState(gameState: GameState) {
  const lengths = Object.entries(gameState).map(([name, value]) => ({
    name,
    length: JSON.stringify(value)?.length ?? 0,
    frame: JSON.stringify(name).length + 1,
  }))
  const written = lengths.filter(({ length }) => length > 0)
  // The braces, and a comma between each two sections.
  const total = written.reduce(
    (sum, { length, frame }) => sum + length + frame,
    2 + Math.max(0, written.length - 1),
  )
  const share = (length: number) => ((length / total) * 100).toFixed(1)

  return {
    total,
    embeddings: share(lengths.find(({ name }) => name === 'embeddings')?.length ?? '[]'.length),
    sections: lengths
      .filter(({ name }) => !hidden.includes(name))
      .map(({ name, length }) => ({ value: name, label: `${name} (${share(length)}%)` })),
  }
}
