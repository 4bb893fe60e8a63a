import type { ReactNode } from 'react'
import { Theme, YStack, type YStackProps } from 'tamagui'

import { BottomSheet, SheetFrame, SheetHandle, SheetOverlay, type BottomSheetProps } from './BottomSheet'
import { useSheetDimensions } from './sheetDimensions'

export interface ActionsheetProps extends BottomSheetProps {
  transparent?: boolean
  /** Further properties of the box around the content. */
  containerProps?: YStackProps
  children?: ReactNode
}

export function Actionsheet({ transparent = false, containerProps, children, ...sheet }: ActionsheetProps) {
  const { contentHeightPercent, windowHeight, onLayoutContent } = useSheetDimensions()

  return (
    <BottomSheet snapPoints={[Math.min(contentHeightPercent ?? 100, 100)]} {...sheet}>
      <SheetOverlay transition="lazy" />
      {!sheet.disableDrag && (
        <SheetHandle backgroundColor="$core8" width="25%" maxWidth="$5" marginBottom="$1" />
      )}
      <SheetFrame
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
