import { useState } from 'react'

/**
 * Numbers the openings of a modal, which is open while there is a value. As the key of its content the number lets
 * each one begin afresh, also while the one before is still leaving.
 */
export function useOpening(value: unknown) {
  const [opening, setOpening] = useState({ value, count: value ? 1 : 0 })
  if (value !== opening.value) setOpening({ value, count: opening.count + (value ? 1 : 0) })
  return opening.count
}
