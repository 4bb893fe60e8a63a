import { useEffect, type RefObject } from 'react'

const canFocus = (element: unknown): element is { focus: () => void } =>
  typeof element === 'object' && element !== null && 'focus' in element

/** Gives an element the input focus once it is mounted. */
export function useAutoFocus(reference: RefObject<unknown>) {
  useEffect(() => {
    if (canFocus(reference.current)) reference.current.focus()
  }, [reference])
}
