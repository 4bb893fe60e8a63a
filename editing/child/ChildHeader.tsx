import type { ReactNode } from 'react'

import { BusyButton, Column, Row } from '../../kit'
import type { Scenario } from '../record/editFields'
import { Breadcrumb } from './Breadcrumb'

interface ChildHeaderProps {
  scenario: Scenario
  saving: boolean
  leave: () => void
  pills: ReactNode
}

/** Heads a child scenario's editor where no bar does. */
export function ChildHeader({ scenario, saving, leave, pills }: ChildHeaderProps) {
  return (
    <Column gap="$1" padding="$1">
      <Row alignItems="center" gap="$1">
        <BusyButton circular icon="arrow_left" aria-label="back" isBusy={saving} onPress={leave} />
        <Breadcrumb scenario={scenario} leave={leave} />
        {/* Keeps the way in the middle. */}
        <Row width="$5" />
      </Row>
      {pills}
    </Column>
  )
}
