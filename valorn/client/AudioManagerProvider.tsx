import type { ReactNode } from 'react'

export function AudioManagerProvider({ children }: { children: ReactNode }) {
  return children
}
