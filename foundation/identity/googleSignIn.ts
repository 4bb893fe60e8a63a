import { config } from '../config/config'
import { signInCancelled } from './signInCancelled'

/** Lets the person choose a Google account. The library is native and waits until somebody asks for it. */
async function loadGoogleSignIn() {
  const { GoogleSignin } = await import('@react-native-google-signin/google-signin')
  GoogleSignin.configure({ webClientId: config.GOOGLE_WEB_CLIENT_ID })
  return GoogleSignin
}

let library: ReturnType<typeof loadGoogleSignIn> | undefined

export async function googleIdToken() {
  library ??= loadGoogleSignIn()
  const answer = await (await library).signIn()
  if (answer.type === 'cancelled') throw signInCancelled()
  return answer.data.idToken
}
