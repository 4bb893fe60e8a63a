import type { ReactNode } from 'react'
import { Theme, YStack, type YStackProps } from 'tamagui'

import { BottomSheet, SheetFrame, SheetHandle, SheetOverlay, type BottomSheetProps } from './BottomSheet'
import { focusByArrows } from './focusByArrows'
import { fittingSnapPoint, useSheetDimensions } from './sheetDimensions'

export interface ActionsheetProps extends BottomSheetProps {
  transparent?: boolean
  /** Further properties of the box around the content. */
  containerProps?: YStackProps
  children?: ReactNode
}

export function Actionsheet({ transparent = false, containerProps, children, ...sheet }: ActionsheetProps) {
  const { contentHeightPercent, windowHeight, onLayoutContent } = useSheetDimensions()
  const ownSnapPoint = contentHeightPercent ? fittingSnapPoint(contentHeightPercent, windowHeight) : 100

  return (
    <BottomSheet snapPoints={[ownSnapPoint]} {...sheet}>
      <SheetOverlay transition="lazy" />
      <SheetHandle color="$core8" />
      <SheetFrame
        onKeyDown={focusByArrows}
        alignSelf="center"
        maxWidth={712}
        width="100%"
        maxHeight="100%"
        overflow="hidden"
        borderTopLeftRadius="$true"
        borderTopRightRadius="$true"
        backgroundColor={transparent ? '$coreA0' : '$core1'}
      >
        <YStack height={windowHeight}>
          <Theme name={transparent ? 'core0' : 'core2'}>
            <YStack paddingBottom="$1.5" {...containerProps} onLayout={onLayoutContent}>
              {children}
            </YStack>
          </Theme>
        </YStack>
      </SheetFrame>
    </BottomSheet>
  )
}
