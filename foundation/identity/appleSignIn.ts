import { appleAuth, appleAuthAndroid } from '@invertase/react-native-apple-authentication'

import { config } from '../config/config'
import { isAndroid, isIOS } from '../platform/platform'
import { signInCancelled, signInMissing } from './signInCancelled'

export interface AppleAnswer {
  identityToken?: string | null
  nonce?: string
}

/** Nothing where the system has no Apple sign-in, or doesn't vouch for the person. */
export async function appleIdentity(): Promise<AppleAnswer | undefined> {
  if (isAndroid) return askOnAndroid()
  if (isIOS) return askOnIOS()
  return undefined
}

/** Each system has a code of its own for a dialog that was closed. */
const tellIfCancelled = (cancelCode: string) => (error: { code?: string }) => {
  throw error.code === cancelCode ? signInCancelled() : error
}

/** Android has no dialog for it: a web page of Apple's asks instead. */
async function askOnAndroid() {
  if (!config.APPLE_CLIENT_ID || !config.APPLE_REDIRECT_URL) throw signInMissing('apple')
  appleAuthAndroid.configure({
    clientId: config.APPLE_CLIENT_ID,
    redirectUri: config.APPLE_REDIRECT_URL,
    responseType: appleAuthAndroid.ResponseType.ALL,
    scope: appleAuthAndroid.Scope.EMAIL,
  })
  const { id_token: identityToken, nonce } = await appleAuthAndroid
    .signIn()
    .catch(tellIfCancelled(appleAuthAndroid.Error.SIGNIN_CANCELLED))
  return { identityToken, nonce }
}

async function askOnIOS() {
  // A build for the local service lacks the right to ask (app.config.ts).
  if (config.HALVORN_RELEASE_STAGE === 'local') throw signInMissing('apple')
  const { user, identityToken, nonce } = await appleAuth
    .performRequest({
      requestedOperation: appleAuth.Operation.LOGIN,
      requestedScopes: [appleAuth.Scope.EMAIL],
    })
    .catch(tellIfCancelled(appleAuth.Error.CANCELED))
  const state = await appleAuth.getCredentialStateForUser(user)
  return state === appleAuth.State.AUTHORIZED ? { identityToken, nonce } : undefined
}
