import { config } from '../config/config'
import { googleIdToken } from './googleSignIn'

/** As the library does on Android, it asks only while it has no account. */
jest.mock('@react-native-google-signin/google-signin', () => {
  let account: string | undefined
  let people = 0
  return {
    GoogleSignin: {
      configure: () => {},
      // Without a signOut in between, the second call would give person 1 again.
      signIn: async () => ({ type: 'success', data: { idToken: (account ??= `person ${++people}`) } }),
      signOut: async () => {
        account = undefined
      },
    },
  }
})

test('Google asks each time who is there', async () => {
  // Both IDs are set because googleIdToken refuses to start without those its platform needs.
  jest.replaceProperty(config, 'GOOGLE_WEB_CLIENT_ID', 'quillmere')
  jest.replaceProperty(config, 'GOOGLE_IOS_CLIENT_ID', 'quillmere')
  expect([await googleIdToken(), await googleIdToken()]).toEqual(['person 1', 'person 2'])
})
