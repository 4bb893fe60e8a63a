import type { GetProps } from 'tamagui'

import { Row } from '../layout/stacks'
import { Text } from '../text/Text'
import { Checkbox } from './Checkbox'
import { pressByKey } from './pressByKey'

interface TickBoxProps extends Omit<GetProps<typeof Row>, 'children' | 'onPress'> {
  label: string
  checked: boolean
  onCheckedChange: (checked: boolean) => void
}

/** A box to tick. Its label takes the press, too. */
export function TickBox({ label, checked, onCheckedChange, ...row }: TickBoxProps) {
  return (
    <Row
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      tabIndex={0}
      cursor="pointer"
      alignItems="center"
      gap="$1.5"
      minHeight="$5"
      // Keeps labels of several lines apart.
      paddingVertical={4}
      onPress={() => onCheckedChange(!checked)}
      onKeyDown={pressByKey}
      {...row}
    >
      <Checkbox checked={checked} pointerEvents="none" tabIndex={-1} aria-hidden />
      <Text flexShrink={1}>{label}</Text>
    </Row>
  )
}
