import type { KeyboardEvent } from 'react'

const steps: Record<string, number | undefined> = { ArrowDown: 1, ArrowUp: -1 }

/** Walks the entries of a menu or list with the arrow keys, around its ends. */
export function focusByArrows(event: KeyboardEvent<HTMLElement>) {
  const step = steps[event.key]
  if (!step) return
  const entries = [...event.currentTarget.querySelectorAll<HTMLElement>('[tabindex="0"]')]
  const from = entries.findIndex((entry) => entry === document.activeElement)
  event.preventDefault()
  entries.at(from < 0 && step < 0 ? -1 : (from + step) % entries.length)?.focus()
}
