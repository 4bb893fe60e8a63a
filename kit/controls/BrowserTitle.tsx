import type { ReactNode } from 'react'

/** Screens name themselves for the service's web pages; the app has no title bar to show it in. */
export function BrowserTitle(_: { children?: ReactNode }) {
  return null
}
