type Keyed = Record<string, unknown>

const isObject = (value: unknown): value is Keyed => typeof value === 'object' && value !== null

/** Whether two values are the same, or hold the same under every key that isn't ignored. */
export function shallowCompare(one: unknown, other: unknown, ignoredKeys: readonly string[] = []) {
  if (one === other) return true
  if (!isObject(one) || !isObject(other)) return false
  const keys = Object.keys(one)
  if (keys.length !== Object.keys(other).length) return false
  return keys
    .filter((key) => !ignoredKeys.includes(key))
    .every((key) => Object.hasOwn(other, key) && one[key] === other[key])
}
