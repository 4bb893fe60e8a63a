import { useEffect, useState, type RefObject } from 'react'
import { Keyboard } from 'react-native'
import { useEvent } from 'tamagui'

interface Measured {
  getBoundingClientRect: () => { bottom: number }
}

/** How far the on-screen keyboard reaches over a view, in pixels. `measure` is for when the view itself has moved. */
export function useKeyboardOver(view: RefObject<Measured | null>) {
  const [covered, setCovered] = useState(0)

  const measure = useEvent(() => {
    const keyboard = Keyboard.isVisible() && Keyboard.metrics()
    const bottom = keyboard && view.current?.getBoundingClientRect().bottom
    setCovered(keyboard && bottom ? Math.max(0, bottom - keyboard.screenY) : 0)
  })

  useEffect(() => {
    // A page that lay frozen beneath another one missed what happened.
    measure()
    const subscriptions = (['keyboardDidShow', 'keyboardDidHide'] as const).map((event) =>
      Keyboard.addListener(event, measure),
    )
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [measure])

  return { covered, measure }
}
