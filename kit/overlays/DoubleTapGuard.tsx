import { Portal, useDebounceValue, View } from 'tamagui'

/** The time in which the second tap of a double tap falls. */
const secondTap = 300

const takePress = () => {}

/** Lies over the page while an overlay leaves, so that tapping one of its buttons twice presses nothing behind it. */
export function DoubleTapGuard({ isOpen, layer }: { isOpen: boolean; layer: number }) {
  const wasOpen = useDebounceValue(isOpen, secondTap)

  return (
    wasOpen &&
    !isOpen && (
      <Portal open zIndex={layer}>
        <View position="absolute" inset={0} aria-hidden onPress={takePress} />
      </Portal>
    )
  )
}
