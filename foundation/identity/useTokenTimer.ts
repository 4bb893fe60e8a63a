import { useEffect } from 'react'

import type { AuthState } from './authState'
import type { Identity, TokenResult } from './identityService'

const REFRESH_AHEAD = 240_000
const REFRESH_SOON = 10_000

/** Milliseconds until a token needs a successor: soon, if it has expired or says nothing sensible. */
function refreshDelay(expiration: Date, now = Date.now()) {
  const delay = expiration.getTime() - now - REFRESH_AHEAD
  return delay > 0 ? delay : REFRESH_SOON
}

interface Watched {
  expiration?: Date
  identity?: Identity | null
  authState: AuthState
}

/** Renews the ID token in time. A failure is only a reason to try again soon. */
export function useTokenTimer(
  { expiration, identity, authState }: Watched,
  refresh: () => Promise<TokenResult>,
) {
  useEffect(() => {
    if (!expiration) return
    let timer: ReturnType<typeof setTimeout> | undefined
    const arm = () => {
      timer = setTimeout(() => {
        refresh().catch((error) => {
          console.warn('Refreshing the ID token failed:', error)
          if (timer) arm()
        })
      }, refreshDelay(expiration))
    }
    arm()
    return () => {
      clearTimeout(timer)
      timer = undefined
    }
  }, [expiration, identity, authState, refresh])
}
