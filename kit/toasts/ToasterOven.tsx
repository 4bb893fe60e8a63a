import type { ReactNode } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Portal, useMedia, YStack } from 'tamagui'

import { useKeyboardFoot } from '../keyboard/useKeyboardFoot'
import { inBrowser } from '../platform'
import { ToastSlot } from './ToastSlot'

const layer = 10_000_000

/**
 * The app with its toasts, which lie above whatever else is open. Mount it right inside the kit's provider:
 * on a phone they are neighbours of the portal host, and only neighbours are drawn by their layers.
 */
export function ToasterOven({ children }: { children?: ReactNode }) {
  const { isMobile } = useMedia()
  const { top, bottom } = useSafeAreaInsets()
  const keyboardFoot = useKeyboardFoot()

  const viewport = (
    <YStack
      position="absolute"
      left={0}
      right={0}
      {...(isMobile ? { bottom: Math.max(bottom, keyboardFoot) + 32 } : { top: top + 80 })}
      zIndex={layer}
      alignItems="center"
      pointerEvents="box-none"
      aria-live="polite"
    >
      <ToastSlot />
    </YStack>
  )

  return (
    <>
      {children}
      {inBrowser ? <Portal zIndex={layer}>{viewport}</Portal> : viewport}
    </>
  )
}
