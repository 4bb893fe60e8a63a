import type { ReactNode } from 'react'

/** Holds the modals that any screen may open, above every screen. */
export function GlobalModals({ children }: { children: ReactNode }) {
  return children
}
