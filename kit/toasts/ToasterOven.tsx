import type { ReactNode } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Portal, useMedia, YStack } from 'tamagui'

import { ToastSlot } from './ToastSlot'

/** The app with its toasts, which lie above whatever else is open. */
export function ToasterOven({ children }: { children?: ReactNode }) {
  const { isMobile } = useMedia()
  const { top, bottom } = useSafeAreaInsets()

  return (
    <>
      {children}
      <Portal zIndex={10_000_000}>
        <YStack
          position="absolute"
          left={0}
          right={0}
          {...(isMobile ? { bottom: bottom + 32 } : { top: top + 80 })}
          alignItems="center"
          pointerEvents="box-none"
          aria-live="polite"
        >
          <ToastSlot />
        </YStack>
      </Portal>
    </>
  )
}
