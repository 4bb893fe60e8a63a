import { useRef } from 'react'

import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { useEvent } from '../../kit'
import type { TextSize } from './textSizes'

const PAUSE = 250

/** Saves the size that the person settles on, also when they leave at once. */
export function useSaveTextSize(onSave?: () => void) {
  const saveChoice = useSaveChoice()
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  return useEvent((accessibleTextSize: TextSize) => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      void saveChoice({ accessibleTextSize })
      onSave?.()
    }, PAUSE)
  })
}
