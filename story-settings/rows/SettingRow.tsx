import type { ReactNode } from 'react'

import { Column, Row, Text } from '../../kit'
import { CardDiv } from './CardDiv'

interface SettingRowProps {
  label: string
  /** What the setting does; a text is drawn as one. */
  explanation: ReactNode
  /** What changes it, such as a switch. */
  children: ReactNode
  /** Stands under all of it, as wide as the card. */
  below?: ReactNode
}

/** A row that says what a setting does, with its control at the right. */
export function SettingRow({ label, explanation, children, below }: SettingRowProps) {
  return (
    <CardDiv gap="$1.5">
      <Row flexWrap="wrap" alignItems="center" justifyContent="space-between" columnGap="$3" rowGap="$1.5">
        {/* A wide control goes below before it leaves less than this. */}
        <Column flex={1} flexBasis={128} gap="$0.5">
          <Text label margin={0}>
            {label}
          </Text>
          {typeof explanation === 'string' ? <Text margin={0}>{explanation}</Text> : explanation}
        </Column>
        {children}
      </Row>
      {below}
    </CardDiv>
  )
}
