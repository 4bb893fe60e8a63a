import { BusyButton, Row } from '../../kit'
import type { Scenario } from '../../story-record/editFields'
import { Breadcrumb } from './Breadcrumb'

interface ChildHeaderProps {
  scenario: Scenario
  saving: boolean
  leave: () => void
}

/** Heads a child scenario's editor where no bar does. */
export const ChildHeader = ({ scenario, saving, leave }: ChildHeaderProps) => (
  <Row alignItems="center" gap="$1">
    <BusyButton circular icon="arrow_left" aria-label="back" isBusy={saving} onPress={leave} />
    <Breadcrumb scenario={scenario} leave={leave} />
    {/* Keeps the way in the middle. */}
    <Row width="$5" />
  </Row>
)
