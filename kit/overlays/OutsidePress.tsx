import { Portal, View } from 'tamagui'

import { inBrowser } from '../platform'

/**
 * Lies over the page, right under a popover, so that a press beside the popover only closes it. On a phone the
 * popover brings this with it; in a browser it would stay open when a finger presses a button of the page.
 */
export function OutsidePress({ layer, close }: { layer: number; close: () => void }) {
  return (
    inBrowser && (
      <Portal open zIndex={layer - 1}>
        <View position="absolute" inset={0} aria-hidden onPress={close} />
      </Portal>
    )
  )
}
