import { useEffect, useState } from 'react'

import { deviceStore } from '../../../foundation/store/deviceStore'

const KEY = 'show-context-warning'

const warnOf = (what: string) => (error: unknown) => console.warn(`${what} "${KEY}" failed:`, error)

/** Whether the story warns when something didn't fit into what the AI reads. The hosted play page goes by it, too. */
export function useContextWarning() {
  const [isOn, setOn] = useState(true)

  const store = (next: boolean) => deviceStore.setItem(KEY, next ? 'on' : 'off').catch(warnOf('Storing'))

  useEffect(() => {
    deviceStore.getItem(KEY).then((stored) => {
      if (stored) setOn(stored === 'on')
      else void store(true)
    }, warnOf('Reading'))
  }, [])

  return [
    isOn,
    (next: boolean) => {
      setOn(next)
      void store(next)
    },
  ] as const
}
