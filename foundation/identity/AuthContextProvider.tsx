import type { ReactNode } from 'react'

import { Connecting } from '../connecting/Connecting'
import { IdentityContext } from './AuthContext'
import type { AuthState } from './authState'
import { useIdentityMachine } from './useIdentityMachine'

const statesWithoutToken: AuthState[] = [
  'initializing',
  'none',
  'gettingAnonymousUser',
  'sessionTransferToken',
]

/**
 * Owns the identity. Until it has a token, the connecting screen takes the place of everything below, which
 * therefore starts afresh for each new identity.
 */
export function AuthContextProvider({ children }: { children: ReactNode }) {
  const { context, problem, retry } = useIdentityMachine()
  if (!statesWithoutToken.includes(context.authState))
    return <IdentityContext value={context}>{children}</IdentityContext>
  if (context.authState === 'gettingAnonymousUser' && !problem) return <Connecting />
  return <Connecting statusText="Checking Access." errorText={problem} onRetry={retry} />
}
