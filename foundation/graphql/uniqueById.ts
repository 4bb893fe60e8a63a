/** Each record once, where it first stands. */
export function uniqueById<Item extends { id: string }>(items: readonly Item[]) {
  const known = new Set<string>()
  return items.filter(({ id }) => !known.has(id) && known.add(id))
}
