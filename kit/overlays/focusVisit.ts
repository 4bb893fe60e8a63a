import { useInsertionEffect, useLayoutEffect, useRef } from 'react'

import { inBrowser } from '../platform'

/** The overlay itself takes the focus, so that no field opens the keyboard before somebody asks for it. */
export function takeFocus(event: Event) {
  event.preventDefault()
  if (event.currentTarget instanceof HTMLElement) event.currentTarget.focus({ preventScroll: true })
}

let openings = 0
let nextFocus: { target: { focus: () => void }; opening: number } | undefined

/** Focuses what a choice in a dialog leads to. The dialog, while it leaves, may take the focus back once more. */
export function focusNext(target: { focus: () => void } | null) {
  if (!target) return
  nextFocus = { target, opening: openings }
  target.focus()
}

/** Gives the focus back to whatever had it before an overlay opened, or on to what was chosen there. */
export function useFocusReturn(isOpen: boolean) {
  const host = useRef<Element>(null)
  const opening = useRef(0)

  // The browser focuses into the dialog as soon as it's laid out, so a layout effect would come too late.
  useInsertionEffect(() => {
    if (!isOpen || !inBrowser) return
    host.current = document.activeElement
    opening.current = ++openings
  }, [isOpen])

  // A button that gave way to another one has handed the focus on to it by now.
  useLayoutEffect(() => {
    if (!isOpen || !inBrowser) return
    if (!host.current?.isConnected || host.current === document.body) host.current = document.activeElement
  }, [isOpen])

  return (event: Event) => {
    event.preventDefault()
    if (nextFocus && nextFocus.opening >= opening.current) {
      nextFocus.target.focus()
      nextFocus = undefined
      return
    }
    const focused = document.activeElement
    const isElsewhere = focused !== document.body && !(event.currentTarget as Element).contains(focused)
    if (!isElsewhere && host.current instanceof HTMLElement) host.current.focus({ preventScroll: true })
  }
}
