import { createContext, useContext } from 'react'
import type { ReactNode } from 'react'

import type { AuthState } from './authState'
import type { Credentials, Identity, TokenResult } from './identityService'

export interface AuthContext {
  /** "firebase " and the ID token; empty until the first token. */
  accessToken: string
  authState: AuthState
  setAuthState: (state: AuthState) => void
  firebaseUser: Identity | null
  /** Gives a text for the user when it fails, and never throws. */
  loginRegister: (credentials: Credentials) => Promise<string | null | undefined>
  requestLogout: () => Promise<void>
  refreshFirebaseToken: (force?: boolean) => Promise<TokenResult>
  updateFirebasePassword: (password: string) => Promise<void>
  updateFirebaseEmail: (email: string) => Promise<void>
  sendFirebasePasswordResetEmail: (email: string) => Promise<void>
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

export function AuthContextProvider({ children }: { children: ReactNode }) {
  return children
}
