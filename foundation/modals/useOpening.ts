import { useState } from 'react'

import { useEvent } from '../../kit'

/**
 * Numbers the openings of a modal, which is open while there is a value. As the key of its content the number lets
 * each one begin afresh, also while the one before is still leaving.
 */
export function useOpening(value: unknown) {
  const [opening, setOpening] = useState({ value, count: value ? 1 : 0 })
  if (value !== opening.value) setOpening({ value, count: opening.count + (value ? 1 : 0) })
  return opening.count
}

/**
 * For an answer that would close a dialog: it comes too late for whoever has closed it meanwhile, and maybe opened it
 * again.
 *
 *     const isSameOpening = noteOpening()
 *     if ((await save()) && isSameOpening()) setOpen(false)
 */
export function useNoteOpening(value: unknown) {
  const opening = useOpening(value)
  const current = useEvent(() => value && opening)
  return () => {
    const noted = current()
    return () => current() === noted
  }
}
