import { useEffect, useState, type RefObject } from 'react'
import { Keyboard } from 'react-native'
import type { TamaguiElement } from 'tamagui'

/** How far the on-screen keyboard reaches over a view, in pixels. */
export function useKeyboardOver(view: RefObject<TamaguiElement | null>) {
  const [covered, setCovered] = useState(0)

  useEffect(() => {
    const measure = () => {
      const keyboard = Keyboard.isVisible() && Keyboard.metrics()
      const bottom = keyboard && view.current?.getBoundingClientRect().bottom
      setCovered(keyboard && bottom ? Math.max(0, bottom - keyboard.screenY) : 0)
    }
    // A page that lay frozen beneath another one missed what happened.
    measure()
    const subscriptions = (['keyboardDidShow', 'keyboardDidHide'] as const).map((event) =>
      Keyboard.addListener(event, measure),
    )
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [view])

  return covered
}
