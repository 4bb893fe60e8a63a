import { render, type RenderOptions } from '@testing-library/react-native'
import type { ReactElement, ReactNode } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { TamaguiProvider, Theme } from 'tamagui'

import config from '../theme/config'

/** A phone with a notch above and a gesture bar below. */
const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 24, right: 0, bottom: 8, left: 0 },
}

function Kit({ children }: { children: ReactNode }) {
  return (
    <SafeAreaProvider initialMetrics={phone}>
      <TamaguiProvider config={config} defaultTheme="dark">
        <Theme name="core1">{children}</Theme>
      </TamaguiProvider>
    </SafeAreaProvider>
  )
}

/** Renders as the app does: the kit's configuration, the theme "core1" and a phone's safe areas. */
export function renderWithKit(element: ReactElement, options?: Omit<RenderOptions, 'wrapper'>) {
  return render(element, { ...options, wrapper: Kit })
}
