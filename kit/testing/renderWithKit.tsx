import { act, render, type RenderOptions } from '@testing-library/react-native'
import type { ReactElement, ReactNode } from 'react'
import { Dimensions, StyleSheet, type ViewStyle } from 'react-native'
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context'
import type { ReactTestInstance } from 'react-test-renderer'
import { TamaguiProvider, Theme } from 'tamagui'

import config from '../theme/config'

/** A phone with a notch above and a gesture bar below. */
const insets = { top: 24, right: 0, bottom: 8, left: 0 }
const frame = { x: 0, y: 0, width: 390, height: 844 }

/** What `renderWithKit` puts around an element. */
export function Kit({ children }: { children: ReactNode }) {
  return (
    <SafeAreaFrameContext.Provider value={frame}>
      <SafeAreaInsetsContext.Provider value={insets}>
        <TamaguiProvider config={config} defaultTheme="dark">
          <Theme name="core1">{children}</Theme>
        </TamaguiProvider>
      </SafeAreaInsetsContext.Provider>
    </SafeAreaFrameContext.Provider>
  )
}

/** Renders as the app does: the kit's configuration, the theme "core1" and a phone's safe areas. */
export function renderWithKit(element: ReactElement, options?: Omit<RenderOptions, 'wrapper'>) {
  return render(element, { ...options, wrapper: Kit })
}

/** An element's style as the device gets it, tokens and variants resolved. */
export const styleOf = (element: ReactTestInstance): ViewStyle => StyleSheet.flatten(element.props.style)

export function resizeWindow(width: number) {
  const window = { width, height: 844, scale: 2, fontScale: 1 }
  act(() => Dimensions.set({ window, screen: window }))
}
