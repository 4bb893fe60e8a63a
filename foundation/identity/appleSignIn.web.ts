import { askForAccount } from './askForAccount'
import type { AppleAnswer } from './appleSignIn'

/** As with Google: the person is only named, and the emulator takes their word. */
export const appleIdentity = async (): Promise<AppleAnswer> => ({
  identityToken: await askForAccount('Apple'),
})
