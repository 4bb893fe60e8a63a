import type { KeyboardEvent } from 'react'

/** Lets the keyboard stop at the frame of something pressable, which carries its name and role, and press it. */
export const keyStop = (press: () => void) => ({
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    if (event.target !== event.currentTarget || (event.key !== 'Enter' && event.key !== ' ')) return
    event.preventDefault()
    press()
  },
})
