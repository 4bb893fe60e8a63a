import type { ReactNode } from 'react'

/** The place of the mode's game state in the app's stack. Pages outside the mode have none. */
export function ValornStateProvider({ children }: { children: ReactNode }) {
  return children
}
