import { useRef } from 'react'

import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useEvent } from '../../kit'
import type { TextSize } from './textSizes'

const PAUSE = 250

/** Saves the size that the person settles on, also when they leave at once. */
export function useSaveTextSize(onSave?: () => void) {
  const { setSettings } = useSettings()
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  return useEvent((accessibleTextSize: TextSize) => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      void setSettings({ accessibleTextSize })
      onSave?.()
    }, PAUSE)
  })
}
