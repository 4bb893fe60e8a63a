import { useEffect, useState } from 'react'

import { deviceStore } from '../../foundation/store/deviceStore'
import type { ViewMode } from '../searchBar/ViewSwitch'

interface StoredView {
  key: string
  modes: readonly ViewMode[]
  initial: ViewMode
}

/** The way a list shows its cards, as chosen on this device; absent until the device has said it. */
export function useStoredView({ key, modes, initial }: StoredView) {
  const [view, setView] = useState<ViewMode>()

  useEffect(() => {
    let isLate = false
    const take = (stored?: unknown) => {
      if (!isLate) setView(modes.find((mode) => mode === stored) ?? initial)
    }
    deviceStore.getItem(key).then(take, (error) => {
      console.warn(`Reading ${key} failed:`, error)
      take()
    })
    return () => {
      isLate = true
    }
  }, [key, modes, initial])

  function choose(mode: ViewMode) {
    setView(mode)
    deviceStore.setItem(key, mode).catch((error) => console.warn(`Storing ${key} failed:`, error))
  }

  return [view, choose] as const
}
