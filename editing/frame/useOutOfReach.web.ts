import { useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'

/** In a browser, the keyboard must not get there either. */
export function useOutOfReach(isCovered: boolean) {
  const ref = useRef<View>(null)
  useLayoutEffect(() => {
    const element = ref.current as unknown as HTMLElement | null
    if (element) element.inert = isCovered
  }, [isCovered])
  return { ref, 'aria-hidden': isCovered }
}
