import { Stack } from 'expo-router'
import { TamaguiProvider, Theme } from 'tamagui'

import config from '../kit/theme/config'

export default function Root() {
  return (
    <TamaguiProvider config={config} defaultTheme="dark">
      <Theme name="core1">
        <Stack screenOptions={{ headerShown: false }} />
      </Theme>
    </TamaguiProvider>
  )
}
