import type { User } from 'firebase/auth'

export type Identity = User

export interface TokenResult {
  firebaseToken: string
  firebaseTokenExpiration: Date
}

export interface Credentials {
  method: 'email' | 'google' | 'apple'
  option: 'login' | 'register' | 'link'
  email?: string
  password?: string
}
