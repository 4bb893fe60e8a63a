import type { KeyboardEvent } from 'react'

/** Presses the focused button on Enter and the space bar, as the browser does for its own buttons. */
export function pressByKey(event: KeyboardEvent<HTMLElement>) {
  if (event.target !== event.currentTarget || (event.key !== 'Enter' && event.key !== ' ')) return
  event.preventDefault()
  event.currentTarget.click()
}
