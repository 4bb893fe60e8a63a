/** Whoever draws a published state may count on it to stay as it is. */
export function deepFreeze(value: unknown) {
  if (typeof value !== 'object' || Object.isFrozen(value)) return
  Object.values(Object.freeze(value) as object).forEach(deepFreeze)
}
