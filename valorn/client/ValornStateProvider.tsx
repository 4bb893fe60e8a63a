import type { ReactNode } from 'react'

export function ValornStateProvider({ children }: { children: ReactNode }) {
  return children
}
