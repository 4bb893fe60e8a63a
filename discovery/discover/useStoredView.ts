import { useEffect, useState } from 'react'

import { recall, remember } from '../../foundation/store/deviceStore'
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
    void recall(key).then((stored) => {
      if (!isLate) setView(modes.find((mode) => mode === stored) ?? initial)
    })
    return () => {
      isLate = true
    }
  }, [key, modes, initial])

  function choose(mode: ViewMode) {
    setView(mode)
    void remember(key, mode)
  }

  return [view, choose] as const
}
