import type { ReactNode } from 'react'

export function GraphQLClientProvider({ children }: { children: ReactNode }) {
  return children
}
