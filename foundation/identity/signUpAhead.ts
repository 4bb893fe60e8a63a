import AsyncStorage from '@react-native-async-storage/async-storage'

import { auth } from './firebaseAuth'
import { signInAnonymously } from './identityService'

/** What a web page leaves to sign its person in here. */
export const TRANSFER_TOKEN = 'sessionTransferToken'

/** Gives somebody new an identity while the app still looks for an update. What fails here is tried again, and told, later. */
export async function signUpAhead() {
  await auth.authStateReady()
  if (auth.currentUser || (await AsyncStorage.getItem(TRANSFER_TOKEN))) return
  await signInAnonymously()
}
