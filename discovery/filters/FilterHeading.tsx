/*
 * Renders the level-three heading that names a group of filters in the panel.
 */
import type { ReactNode } from 'react'

import { Text } from '../../kit'

export function FilterHeading({ children }: { children: ReactNode }) {
  return (
    <Text label role="heading" aria-level={3} marginBottom={2}>
      {children}
    </Text>
  )
}
