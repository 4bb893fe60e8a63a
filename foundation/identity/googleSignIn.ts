import { config } from '../config/config'
import { isIOS } from '../platform/platform'
import { signInCancelled, signInMissing } from './signInCancelled'

/** Lets the person choose a Google account. The library is native and waits until somebody asks for it. */
async function loadGoogleSignIn() {
  const { GoogleSignin } = await import('@react-native-google-signin/google-signin')
  GoogleSignin.configure({
    webClientId: config.GOOGLE_WEB_CLIENT_ID,
    iosClientId: config.GOOGLE_IOS_CLIENT_ID || undefined,
  })
  return GoogleSignin
}

let library: ReturnType<typeof loadGoogleSignIn> | undefined

export async function googleIdToken() {
  if (!config.GOOGLE_WEB_CLIENT_ID || (isIOS && !config.GOOGLE_IOS_CLIENT_ID)) throw signInMissing('google')
  library ??= loadGoogleSignIn()
  const google = await library
  // It would sign the next person in as the last one, without asking.
  await google.signOut()
  const answer = await google.signIn()
  if (answer.type === 'cancelled') throw signInCancelled()
  return answer.data.idToken
}
