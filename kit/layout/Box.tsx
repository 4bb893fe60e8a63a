import type { Ref } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { styled, View } from 'tamagui'
import type { GetProps, TamaguiElement } from 'tamagui'

export const BoxFrame = styled(View, { name: 'Box' })

interface SafeAreaMargins {
  /** Keeps clear of the device's upper edge, and at least 16. */
  safeAreaTop?: boolean
  /** Keeps clear of the device's lower edge, and at least 16. */
  safeAreaBottom?: boolean
}

export type BoxProps = GetProps<typeof BoxFrame> & SafeAreaMargins

export const Box = BoxFrame.styleable<SafeAreaMargins>(
  function Box({ safeAreaTop, safeAreaBottom, ...props }, ref) {
    // Only the few boxes at an edge of the screen follow the insets; the rest stay as light as their frame.
    return safeAreaTop || safeAreaBottom ? (
      <EdgeBox ref={ref} safeAreaTop={safeAreaTop} safeAreaBottom={safeAreaBottom} {...props} />
    ) : (
      <BoxFrame ref={ref} {...props} />
    )
  },
  { disableTheme: true },
)

function EdgeBox({ safeAreaTop, safeAreaBottom, ...props }: BoxProps & { ref: Ref<TamaguiElement> }) {
  const { top, bottom } = useSafeAreaInsets()
  return (
    <BoxFrame
      {...(safeAreaTop && { marginTop: Math.max(top, 16) })}
      {...(safeAreaBottom && { marginBottom: Math.max(bottom, 16) })}
      {...props}
    />
  )
}
