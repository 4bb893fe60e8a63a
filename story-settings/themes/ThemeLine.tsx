import type { ReactNode } from 'react'

import { Box, Row, Text } from '../../kit'

interface ThemeLineProps {
  label?: string
  children: ReactNode
}

/** A choice under the card of the theme that it belongs to. */
export function ThemeLine({ label, children }: ThemeLineProps) {
  return (
    <Box
      borderTopWidth={1}
      borderColor="$blackA5"
      backgroundColor="$coreA1"
      padding="$1.5"
      paddingHorizontal="$2"
    >
      <Row alignItems="center" justifyContent="space-between" gap="$2">
        {label && <Text margin={0}>{label}</Text>}
        {children}
      </Row>
    </Box>
  )
}
