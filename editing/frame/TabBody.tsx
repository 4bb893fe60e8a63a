import { useState } from 'react'
import type { ReactNode } from 'react'

import { Box, Frozen } from '../../kit'

interface TabBodyProps {
  isSelected: boolean
  children: ReactNode
}

/** Built when its tab is first selected. While another one shows it keeps its state, and nothing draws it. */
export function TabBody({ isSelected, children }: TabBodyProps) {
  const [hasBeenSelected, setHasBeenSelected] = useState(isSelected)
  if (isSelected && !hasBeenSelected) setHasBeenSelected(true)

  if (!hasBeenSelected) return null
  return (
    <Box display={isSelected ? 'flex' : 'none'}>
      <Frozen isFrozen={!isSelected}>{children}</Frozen>
    </Box>
  )
}
