import type { GetProps } from 'tamagui'

import { Row } from '../layout/stacks'
import { Text } from '../text/Text'

interface TextCounterProps extends GetProps<typeof Row> {
  value: number
  maxValue: number
}

/** How much of a field's room is taken; screen readers hear it from the field itself. */
export function TextCounter({ value, maxValue, ...row }: TextCounterProps) {
  return (
    <Row alignItems="flex-end" justifyContent="flex-end" gap="$0.5" accessible={false} aria-hidden {...row}>
      <Text small>{value}</Text>
      <Text extraSmall color="$coreA8">
        / {maxValue}
      </Text>
    </Row>
  )
}
