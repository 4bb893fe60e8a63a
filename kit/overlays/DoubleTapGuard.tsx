import { useEffect, useState } from 'react'
import { Portal, View } from 'tamagui'

/** The time in which the second tap of a double tap falls. */
const secondTap = 300

const takePress = () => {}

/** Lies over the page while an overlay leaves, so that tapping one of its buttons twice presses nothing behind it. */
export function DoubleTapGuard({ isOpen, layer }: { isOpen: boolean; layer: number }) {
  const [wasOpen, setWasOpen] = useState(isOpen)
  if (isOpen && !wasOpen) setWasOpen(true)
  const isLeaving = wasOpen && !isOpen

  useEffect(() => {
    if (!isLeaving) return
    const timer = setTimeout(() => setWasOpen(false), secondTap)
    return () => clearTimeout(timer)
  }, [isLeaving])

  return (
    isLeaving && (
      <Portal open zIndex={layer}>
        <View position="absolute" inset={0} aria-hidden onPress={takePress} />
      </Portal>
    )
  )
}
