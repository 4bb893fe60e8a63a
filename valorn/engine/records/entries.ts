// Maps are keyed by names, and names come from players and from the AI. "constructor" must not find what
// every object inherits, and "__proto__" must not replace a map's prototype.

export function hasEntry(map: object | undefined, name: string | undefined) {
  return map !== undefined && name !== undefined && Object.prototype.hasOwnProperty.call(map, name)
}

/** The entry stored under exactly this name. */
export function getEntry<Entry>(map: Record<string, Entry> | undefined, name: string | undefined) {
  return hasEntry(map, name) ? map![name!] : undefined
}

/** Stores an entry. No map can hold the name "__proto__", so that one is dropped. */
export function setEntry<Entry>(map: Record<string, Entry>, name: string, entry: Entry) {
  if (name !== '__proto__') map[name] = entry
}

/** A map from name to record; a later record of the same name replaces an earlier one. */
export function indexByName<Entry extends { name: string }>(entries: Entry[]) {
  const map: Record<string, Entry> = {}
  for (const entry of entries) setEntry(map, entry.name, entry)
  return map
}

/** The same keys, each with what `convert` makes of its entry. */
export function mapEntries<Entry, Result>(
  map: Record<string, Entry>,
  convert: (entry: Entry, key: string) => Result,
): Record<string, Result> {
  return Object.fromEntries(Object.entries(map).map(([key, entry]) => [key, convert(entry, key)]))
}
