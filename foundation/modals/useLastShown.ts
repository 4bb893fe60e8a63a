import { useState } from 'react'

/** The value, or once it is gone the last one, so that a closing modal keeps what it says. */
export function useLastShown<Value>(value: Value | null) {
  const [last, setLast] = useState(value)
  if (value !== null && value !== last) setLast(value)
  return value ?? last
}
