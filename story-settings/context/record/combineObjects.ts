type Fields = Record<string, unknown>

/** One record out of two: numbers are added, texts and lists joined. What only one of them has is left out. */
export function combineObjects<First extends object, Second extends object>(first: First, second: Second) {
  if (!Object.keys(first).length) return second
  if (!Object.keys(second).length) return first
  const combined = Object.entries(first).flatMap(([key, one]) => {
    const value = joined(one, (second as Fields)[key])
    return value === undefined ? [] : [[key, value]]
  })
  return Object.fromEntries(combined) as First & Second
}

function joined(one: unknown, other: unknown) {
  if (typeof one === 'number' && typeof other === 'number') return one + other
  if (typeof one === 'string' && typeof other === 'string') return one + other
  if (Array.isArray(one) && Array.isArray(other)) return [...one, ...other]
  return undefined
}
