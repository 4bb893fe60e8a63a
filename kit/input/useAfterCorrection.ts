import { useRef } from 'react'
import { useEvent } from 'tamagui'

import { isAndroid } from '../platform'

/** What an iPhone takes to tell of a correction. */
const CORRECTING = 20

/**
 * For whatever sends or takes over typed text. As one presses, an iPhone accepts the correction that its keyboard
 * offers, and tells of it only after the press. So there `act` runs a moment later, and sees the corrected text; another
 * press until then doesn't count.
 */
export function useAfterCorrection<Given extends unknown[]>(act: (...given: Given) => unknown) {
  const latest = useEvent(act)
  const isWaiting = useRef(false)

  return useEvent((...given: Given) => {
    if (isAndroid) return void latest(...given)
    if (isWaiting.current) return
    isWaiting.current = true
    setTimeout(() => {
      isWaiting.current = false
      latest(...given)
    }, CORRECTING)
  })
}
