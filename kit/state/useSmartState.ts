import { useCallback, useState } from 'react'

/** A held value whose setter passes over a list equal to the held one, so that nothing is drawn again. */
export function useSmartState<Value>(initial: Value) {
  const [value, setValue] = useState(() => initial)
  const set = useCallback((next: Value) => setValue((held) => (isSameList(held, next) ? held : next)), [])
  return [value, set] as const
}

const isSameList = (held: unknown, next: unknown) =>
  Array.isArray(held) && JSON.stringify(held) === JSON.stringify(next)
