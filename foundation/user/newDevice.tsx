import AsyncStorage from '@react-native-async-storage/async-storage'
import { render } from '@testing-library/react-native'
import type { ReactNode } from 'react'

import { installFakeNetwork } from '../graphql/fakeNetwork'
import type { FakeAnswer } from '../graphql/fakeNetwork'
import { GraphQLClientProvider } from '../graphql/GraphQLClientProvider'
import { AuthContextProvider } from '../identity/AuthContextProvider'
import { signOut } from '../identity/identityService'
import { ReleaseContextProvider } from '../release/ReleaseContext'
import { SettingsProvider } from '../settings/SettingsProvider'
import { UserContextProvider } from './UserContext'

/** For tests: a device on which the client was never started, with a network of its own. */
export async function newDevice(answers: Record<string, FakeAnswer> = {}) {
  const network = installFakeNetwork(answers)
  await signOut()
  await AsyncStorage.clear()
  return {
    ...network,
    /** Starts the client with this screen behind its gates. */
    start: (screen: ReactNode) =>
      render(
        <ReleaseContextProvider>
          <AuthContextProvider>
            <GraphQLClientProvider>
              <UserContextProvider>
                <SettingsProvider>{screen}</SettingsProvider>
              </UserContextProvider>
            </GraphQLClientProvider>
          </AuthContextProvider>
        </ReleaseContextProvider>,
      ),
  }
}
