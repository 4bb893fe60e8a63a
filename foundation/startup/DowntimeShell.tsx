import type { ReactNode } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'

import { config, TamaguiProvider, Theme } from '../../kit'
import { ReleaseContextProvider } from '../release/ReleaseContext'

/** What the downtime screen needs when it stands in place of the app and its providers. */
export function Providers({ children }: { children: ReactNode }) {
  return (
    <ReleaseContextProvider>
      <SafeAreaProvider>
        <TamaguiProvider config={config} defaultTheme="dark_core1">
          <Theme name="core1">{children}</Theme>
        </TamaguiProvider>
      </SafeAreaProvider>
    </ReleaseContextProvider>
  )
}
