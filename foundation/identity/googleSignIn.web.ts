import { askForAccount } from './askForAccount'

/** A browser has no Google sign-in of ours: whoever is named signs in, which only the emulator accepts. */
export const googleIdToken = () => askForAccount('Google')
