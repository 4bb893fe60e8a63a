import type { ReactNode } from 'react'

import { Box, LoadingFlame, Text } from '../../kit'

interface EmptyMessageProps {
  /** The list's first page is on its way. */
  isLoading?: boolean
  children?: ReactNode
}

/** Ends each of the page's lists: with room, and with a word where there is nothing to list. */
export function EmptyMessage({ isLoading = false, children }: EmptyMessageProps) {
  return (
    <Box paddingTop={40} $isMobile={{ paddingTop: 160 }}>
      <Box padding={64} alignItems="center" justifyContent="center">
        {isLoading && <LoadingFlame />}
        <Text textAlign="center" color="$coreA8">
          {children}
        </Text>
      </Box>
    </Box>
  )
}
