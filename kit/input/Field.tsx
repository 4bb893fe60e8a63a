import type { GetProps } from 'tamagui'

import { Column } from '../layout/stacks'
import { Text } from '../text/Text'

interface FieldProps extends GetProps<typeof Column> {
  label: string
}

/** One line of a form: a label above what it names, be it a text field, a choice or a value. */
export function Field({ label, children, ...column }: FieldProps) {
  return (
    <Column gap="$1.5" {...column}>
      <Text label>{label}</Text>
      {children}
    </Column>
  )
}
