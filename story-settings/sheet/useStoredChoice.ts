import { useEffect, useEffectEvent, useState } from 'react'

import { recall, remember } from '../../foundation/store/deviceStore'

/**
 * A tab or pill that is selected again when its line opens next time. `restore` says what a stored text selects, null
 * standing for none.
 */
export function useStoredChoice(key: string, restore: (stored: string | null) => string) {
  const [choice, setChoice] = useState(() => restore(null))

  const takeUp = useEffectEvent((stored: unknown) => setChoice(restore(stored ? String(stored) : null)))
  useEffect(() => {
    void recall(key).then(takeUp)
  }, [key])

  function choose(next: string) {
    setChoice(next)
    void remember(key, next)
  }
  return [choice, choose] as const
}
