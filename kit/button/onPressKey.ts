import type { KeyboardEvent } from 'react'

/** Handles Enter and the space bar on the focused element itself, as the browser does for its own buttons. */
export const onPressKey =
  (press: (event: KeyboardEvent<HTMLElement>) => void) => (event: KeyboardEvent<HTMLElement>) => {
    if (event.target !== event.currentTarget || (event.key !== 'Enter' && event.key !== ' ')) return
    event.preventDefault()
    press(event)
  }
