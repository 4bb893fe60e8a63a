import { memo, type ReactNode } from 'react'

interface FrozenProps {
  isFrozen: boolean
  children: ReactNode
}

/** While frozen, the contents stay as they were drawn last. */
export const Frozen = memo(
  ({ children }: FrozenProps) => children,
  (_, { isFrozen }) => isFrozen,
)
Frozen.displayName = 'Frozen'
