import { useState } from 'react'
import { useWindowDimensions, type LayoutChangeEvent } from 'react-native'

/** The share of the window that content and its margin of 44 take, from 14 for nothing to 100 for all of it. */
export const contentHeightPercent = (contentHeight: number, windowHeight: number) =>
  14 + (86 * (contentHeight + 44)) / windowHeight

/** The snap point that ends the sheet where the content ends, under the 52 that its handle takes. */
export const fittingSnapPoint = (heightPercent: number, windowHeight: number) =>
  Math.min(100, ((heightPercent - 14) / 86) * 100 + (100 * (52 - 44)) / windowHeight)

export function useSheetDimensions() {
  const { height: windowHeight } = useWindowDimensions()
  const [percent, setPercent] = useState<number>()

  return {
    contentHeightPercent: percent,
    windowHeight,
    onLayoutContent: (event: LayoutChangeEvent) =>
      setPercent(contentHeightPercent(event.nativeEvent.layout.height, windowHeight)),
  }
}
