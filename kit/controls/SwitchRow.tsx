/*
 * Lays out a label with an optional explanation beside a switch, and passes the remaining props on
 * to the switch.
 */
import { Column, Row } from '../layout/stacks'
import { Text } from '../text/Text'
import { Switch, type SwitchProps } from './Switch'

interface SwitchRowProps extends SwitchProps {
  label: string
  /**
   * Shown below the label and also given to the switch as its hint, unless accessibilityHint is
   * passed.
   */
  explanation?: string
}

/** What a switch is for, and the switch at the row's end. */
export const SwitchRow = ({ label, explanation, ...control }: SwitchRowProps) => (
  <Row alignItems="center" justifyContent="space-between" gap="$3">
    <Column flex={1} gap="$1.5">
      <Text>{label}</Text>
      {explanation && (
        <Text small color="$coreA8">
          {explanation}
        </Text>
      )}
    </Column>
    <Switch accessibilityLabel={label} accessibilityHint={explanation} {...control} />
  </Row>
)
