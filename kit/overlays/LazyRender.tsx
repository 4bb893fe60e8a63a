import { useEffect, useState, type ReactNode } from 'react'

/** Leaves its children out of a screen's first frame. */
export function LazyRender({ children, disabled }: { children?: ReactNode; disabled?: boolean }) {
  const [isReady, setIsReady] = useState(false)

  useEffect(() => {
    let isMounted = true
    queueMicrotask(() => {
      if (isMounted) setIsReady(true)
    })
    return () => {
      isMounted = false
    }
  }, [])

  return disabled || isReady ? children : null
}
