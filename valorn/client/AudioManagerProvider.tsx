import type { ReactNode } from 'react'

/** The place of the mode's music in the app's stack. Pages outside the mode are silent. */
export function AudioManagerProvider({ children }: { children: ReactNode }) {
  return children
}
