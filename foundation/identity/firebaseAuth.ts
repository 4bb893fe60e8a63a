import { initializeApp } from 'firebase/app'
import { connectAuthEmulator, initializeAuth } from 'firebase/auth'

import { config } from '../config/config'
import { persistence } from './persistence'

const app = initializeApp({
  apiKey: config.FIREBASE_API_KEY,
  authDomain: config.FIREBASE_AUTH_DOMAIN,
  projectId: config.FIREBASE_PROJECT_ID,
})

// In a browser `getAuth` would also load a pop-up sign-in from another host, which nothing here uses.
export const auth = initializeAuth(app, { persistence })

if (config.FIREBASE_AUTH_EMULATOR) {
  connectAuthEmulator(auth, config.FIREBASE_AUTH_EMULATOR, { disableWarnings: true })
}
