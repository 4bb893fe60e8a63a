import { useEffect, useEffectEvent, useRef } from 'react'

/**
 * Chooses a model for somebody, once for each loaded list: a choice that the service refuses goes back, and would be
 * made again and again.
 */
export function useOncePerList(loading: boolean, isNeeded: boolean, choose: () => void) {
  const hasChosen = useRef(false)
  const chooseNow = useEffectEvent(choose)
  useEffect(() => {
    if (loading) hasChosen.current = false
    else if (isNeeded && !hasChosen.current) {
      hasChosen.current = true
      chooseNow()
    }
  }, [loading, isNeeded])
}
