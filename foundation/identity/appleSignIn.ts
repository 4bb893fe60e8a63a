import {
  AppleAuthenticationCredentialState,
  AppleAuthenticationScope,
  getCredentialStateAsync,
  signInAsync,
} from 'expo-apple-authentication'

import { isIOS } from '../platform/platform'
import { signInCancelled } from './signInCancelled'

export interface AppleAnswer {
  identityToken: string | null
  nonce?: string
}

/** Nothing where the system has no Apple sign-in, or doesn't vouch for the person. */
export async function appleIdentity(): Promise<AppleAnswer | undefined> {
  if (!isIOS) return undefined
  const { identityToken, user } = await signInAsync({
    requestedScopes: [AppleAuthenticationScope.EMAIL],
  }).catch((error) => {
    throw error.code === 'ERR_REQUEST_CANCELED' ? signInCancelled() : error
  })
  const state = await getCredentialStateAsync(user)
  return state === AppleAuthenticationCredentialState.AUTHORIZED ? { identityToken } : undefined
}
