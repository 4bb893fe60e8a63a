import type { ReactNode } from 'react'

import { Checkbox, pressByKey, Row, Text } from '../../kit'

export function FilterHeading({ children }: { children: ReactNode }) {
  return (
    <Text label role="heading" aria-level={3}>
      {children}
    </Text>
  )
}

interface FilterBoxProps {
  label: string
  checked: boolean
  onCheckedChange: (checked: boolean) => void
}

/** A box to tick. Its label takes the press, too. */
export function FilterBox({ label, checked, onCheckedChange }: FilterBoxProps) {
  return (
    <Row
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      tabIndex={0}
      cursor="pointer"
      alignItems="center"
      gap="$1.5"
      height="$5"
      onPress={() => onCheckedChange(!checked)}
      onKeyDown={pressByKey}
    >
      <Checkbox checked={checked} pointerEvents="none" tabIndex={-1} aria-hidden />
      <Text>{label}</Text>
    </Row>
  )
}
