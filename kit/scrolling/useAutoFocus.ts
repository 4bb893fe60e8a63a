import { useEffect, type RefObject } from 'react'

/** Gives an element the input focus once it is mounted. */
export function useAutoFocus(element: RefObject<{ focus?: () => void } | null>) {
  useEffect(() => {
    element.current?.focus?.()
  }, [element])
}
