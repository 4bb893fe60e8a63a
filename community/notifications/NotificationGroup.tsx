import type { ReactNode } from 'react'

import { Column, Text } from '../../kit'

/** Notifications of about the same age, under the name of that. */
export function NotificationGroup({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Column gap="$2">
      <Text label role="heading" aria-level={2}>
        {title}
      </Text>
      <Column gap={1} borderRadius="$2" overflow="hidden">
        {children}
      </Column>
    </Column>
  )
}
