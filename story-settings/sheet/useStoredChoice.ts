import { useEffect, useEffectEvent, useState } from 'react'

import { deviceStore } from '../../foundation/store/deviceStore'

/**
 * A tab or pill that is selected again when its line opens next time. `restore` says what a stored text selects, null
 * standing for none.
 */
export function useStoredChoice(key: string, restore: (stored: string | null) => string) {
  const [choice, setChoice] = useState(() => restore(null))

  const takeUp = useEffectEvent((stored: unknown) => setChoice(restore(stored ? String(stored) : null)))
  useEffect(() => {
    deviceStore.getItem(key).then(takeUp, (error) => console.warn(`Reading "${key}" failed:`, error))
  }, [key])

  function choose(next: string) {
    setChoice(next)
    deviceStore.setItem(key, next).catch((error) => console.warn(`Storing "${key}" failed:`, error))
  }
  return [choice, choose] as const
}
