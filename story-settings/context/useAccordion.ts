import { useState } from 'react'
import { useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { opening } from '../accordionMotion'

/**
 * What opens at a press, and closes at one that comes while it is open or on its way. `turn` is 0 closed, 1 open.
 * While it isn't shown, its content takes no part in the page: no key and no screen reader finds it.
 */
export function useAccordion(onOpen?: () => void) {
  const turn = useSharedValue(0)
  const [isOpen, setOpen] = useState(false)
  const [isShown, setShown] = useState(false)

  function toggle() {
    const opens = turn.get() === 0
    setOpen(opens)
    if (opens) {
      setShown(true)
      onOpen?.()
    }
    turn.set(
      withTiming(opens ? 1 : 0, opening, (isThere) => {
        'worklet'
        if (isThere && !opens) scheduleOnRN(setShown, false)
      }),
    )
  }

  return { turn, isOpen, isShown, toggle }
}
