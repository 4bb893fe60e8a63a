import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { useIsInFront } from '../../foundation/platform/useIsInFront'

export interface Opening {
  /** Tells one opening of a hosted page from the next. */
  number: number
  /** Where an earlier one was when it ended. */
  address?: string
  /** The one before ended by itself. */
  isRescue?: boolean
}

/** The openings of one hosted page; each gets a host of its own. */
export function useOpenings() {
  const [opening, setOpening] = useState<Opening>({ number: 1 })
  return {
    ...opening,
    reopen: (next: Omit<Opening, 'number'> = {}) => setOpening({ number: opening.number + 1, ...next }),
  }
}

type Openings = ReturnType<typeof useOpenings>

/**
 * Keeps where the page is, so that it opens there again. A page that the system has ended, for want of memory, opens
 * by itself as soon as somebody looks at it; `fail` tells when that has ended, too.
 */
export function useReopening({ address, isRescue, reopen }: Openings, fail: () => void) {
  const lastAddress = useRef(address)
  const isAtWork = useRef(!isRescue)
  const [hasEnded, setHasEnded] = useState(false)
  const isInFront = useIsInFront()

  const rescue = useEffectEvent(() => reopen({ address: lastAddress.current, isRescue: true }))
  useEffect(() => {
    if (hasEnded && isInFront) rescue()
  }, [hasEnded, isInFront])

  return {
    startAddress: address,
    follow: (current: string) => {
      lastAddress.current = current
    },
    /** From now on an end has a cause of its own again. */
    noteAtWork: () => {
      isAtWork.current = true
    },
    handleEnd: () => (isAtWork.current ? setHasEnded(true) : fail()),
    tryAgain: () => reopen({ address: lastAddress.current }),
  }
}
