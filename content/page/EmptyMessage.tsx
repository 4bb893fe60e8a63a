import type { ReactNode } from 'react'

import { Box, Text } from '../../kit'

/** Ends each of the page's lists: with room, and with a word where there is nothing to list. */
export function EmptyMessage({ children }: { children?: ReactNode }) {
  return (
    <Box paddingTop={40} $isMobile={{ paddingTop: 160 }}>
      <Box padding={64} alignItems="center" justifyContent="center">
        <Text textAlign="center" color="$coreA8">
          {children}
        </Text>
      </Box>
    </Box>
  )
}
