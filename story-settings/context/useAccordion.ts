import { useState } from 'react'
import { useSharedValue, withTiming } from 'react-native-reanimated'

import { opening } from '../accordionMotion'

/** What opens at a press, and closes at one that comes while it is open or on its way. `turn` is 0 closed, 1 open. */
export function useAccordion(onOpen?: () => void) {
  const turn = useSharedValue(0)
  const [isOpen, setOpen] = useState(false)

  function toggle() {
    const opens = turn.get() === 0
    setOpen(opens)
    turn.set(withTiming(opens ? 1 : 0, opening))
    if (opens) onOpen?.()
  }

  return { turn, isOpen, toggle }
}
