import { createContext, useContext } from 'react'

import type { AuthState } from './authState'
import type { Credentials } from './firebaseLoginRegister'
import type { Identity, TokenResult } from './identityService'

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

export const IdentityContext = createContext<AuthContext>({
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

export const useAuthContext = () => useContext(IdentityContext)
