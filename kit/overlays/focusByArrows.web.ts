import type { KeyboardEvent } from 'react'

const steps: Record<string, number | undefined> = { ArrowDown: 1, ArrowUp: -1 }

/** Walks the entries of a menu or list with the arrow keys, around its ends; in a text they move the cursor. */
export function focusByArrows(event: KeyboardEvent<HTMLElement>) {
  const step = steps[event.key]
  if (!step || (event.target as Element).matches('input, textarea')) return
  event.preventDefault()
  const entries = [...event.currentTarget.querySelectorAll<HTMLElement>('[tabindex="0"]')]
  const from = entries.findIndex((entry) => entry === document.activeElement)
  entries.at(from < 0 && step < 0 ? -1 : (from + step) % entries.length)?.focus()
}
