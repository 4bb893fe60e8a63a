import { random } from './host'

/** Any entry of the list, each as likely as the others. */
export function pickRandom<Entry>(entries: readonly Entry[]): Entry | undefined {
  return entries[Math.floor(random() * entries.length)]
}

/** The list in random order. */
export function shuffle<Entry>(entries: readonly Entry[]) {
  const rest = [...entries]
  return entries.map(() => rest.splice(Math.floor(random() * rest.length), 1)[0])
}

/** `n` entries in random order, or the whole list as it is when there are no more. */
export function getRandomElements<Entry>(entries: readonly Entry[], n: number) {
  return n >= entries.length ? [...entries] : shuffle(entries).slice(0, n)
}

/** The same, but an entry of twice the weight is twice as likely to be the next one drawn. */
export function getWeightedRandomElements<Entry>(
  entries: readonly Entry[],
  n: number,
  getWeight: (entry: Entry) => number,
) {
  if (n >= entries.length) return [...entries]
  const rest = entries.map((entry) => ({ entry, weight: getWeight(entry) }))
  return Array.from({ length: n }, () => {
    let left = random() * rest.reduce((sum, { weight }) => sum + weight, 0)
    const drawn = rest.findIndex(({ weight }) => (left -= weight) <= 0)
    return rest.splice(drawn, 1)[0].entry
  })
}
