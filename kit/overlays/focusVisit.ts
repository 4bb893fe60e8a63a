import { useInsertionEffect, useLayoutEffect, useRef } from 'react'

import { inBrowser } from '../platform'

/** The overlay itself takes the focus, so that no field opens the keyboard before somebody asks for it. */
export function takeFocus(event: Event) {
  event.preventDefault()
  if (event.currentTarget instanceof HTMLElement) event.currentTarget.focus({ preventScroll: true })
}

/** Gives the focus back to whatever had it before a dialog opened. */
export function useFocusReturn(isOpen: boolean) {
  const host = useRef<Element>(null)

  // The browser focuses into the dialog as soon as it's laid out, so a layout effect would come too late.
  useInsertionEffect(() => {
    if (isOpen && inBrowser) host.current = document.activeElement
  }, [isOpen])

  // A button that gave way to another one has handed the focus on to it by now.
  useLayoutEffect(() => {
    if (!isOpen || !inBrowser) return
    if (!host.current?.isConnected || host.current === document.body) host.current = document.activeElement
  }, [isOpen])

  return (event: Event) => {
    event.preventDefault()
    const focused = document.activeElement
    const isElsewhere = focused !== document.body && !(event.currentTarget as Element).contains(focused)
    if (!isElsewhere && host.current instanceof HTMLElement) host.current.focus({ preventScroll: true })
  }
}
