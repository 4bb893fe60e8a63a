import { useState } from 'react'

import { Box, Frozen, type GetProps } from '../../kit'

interface TabBodyProps extends GetProps<typeof Box> {
  isSelected: boolean
}

/** Built when its tab is first selected. While another one shows it keeps its state, and nothing draws it. */
export function TabBody({ isSelected, children, ...frame }: TabBodyProps) {
  const [hasBeenSelected, setHasBeenSelected] = useState(isSelected)
  if (isSelected && !hasBeenSelected) setHasBeenSelected(true)

  if (!hasBeenSelected) return null
  return (
    <Box {...frame} display={isSelected ? 'flex' : 'none'}>
      <Frozen isFrozen={!isSelected}>{children}</Frozen>
    </Box>
  )
}
