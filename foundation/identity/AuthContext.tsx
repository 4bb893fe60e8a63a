import { createContext, useContext } from 'react'
import type { ReactNode } from 'react'

import { Connecting } from '../connecting/Connecting'
import type { AuthState } from './authState'
import type { Credentials, Identity, TokenResult } from './identityService'
import { useIdentityMachine } from './useIdentityMachine'

export interface AuthContext {
  /** "firebase " and the ID token; empty until the first token. */
  accessToken: string
  authState: AuthState
  /** Only for the providers that end the start-up. */
  setAuthState: (state: AuthState) => void
  firebaseUser: Identity | null
  /** Gives null, or a text for the user when it fails, and never throws. */
  loginRegister: (credentials: Credentials) => Promise<string | null | undefined>
  requestLogout: () => Promise<void>
  /** Always fetches a new token; forced, it also renews the GraphQL link, whatever goes on. */
  refreshFirebaseToken: (force?: boolean) => Promise<TokenResult>
  updateFirebasePassword: (password: string) => Promise<void>
  updateFirebaseEmail: (email: string) => Promise<void>
  sendFirebasePasswordResetEmail: (email: string) => Promise<void>
  /** false when there is no identity to mail to. */
  sendFirebaseEmailVerification: () => Promise<boolean>
}

const Context = createContext<AuthContext>({
  accessToken: '',
  authState: 'initializing',
  setAuthState: () => {},
  firebaseUser: null,
  loginRegister: async () => undefined,
  requestLogout: async () => {},
  refreshFirebaseToken: async () => ({ firebaseToken: '', firebaseTokenExpiration: new Date() }),
  updateFirebasePassword: async () => {},
  updateFirebaseEmail: async () => {},
  sendFirebasePasswordResetEmail: async () => {},
  sendFirebaseEmailVerification: async () => false,
})

export const useAuthContext = () => useContext(Context)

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
  if (!statesWithoutToken.includes(context.authState)) return <Context value={context}>{children}</Context>
  if (context.authState === 'gettingAnonymousUser' && !problem) return <Connecting />
  return <Connecting statusText="Checking Access." errorText={problem} onRetry={retry} />
}
