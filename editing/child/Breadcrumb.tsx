import type { Scenario } from '../../story-record/editFields'
import { Icon, Row, Text } from '../../kit'

const UNTITLED = 'Untitled Scenario'

interface BreadcrumbProps {
  scenario: Scenario
  /** Leads to the parent. */
  leave: () => void
}

/** Where in its parent a scenario hangs, across the middle of its bar. */
export function Breadcrumb({ scenario, leave }: BreadcrumbProps) {
  return (
    <Row flex={1} gap="$0.5" alignItems="center" justifyContent="center">
      <Text role="link" color="$coreA8" numberOfLines={1} flexShrink={1} pointerEvents="auto" onPress={leave}>
        {scenario.parentScenario?.title || UNTITLED}
      </Text>
      <Icon name="chevron_right" color="$coreA8" />
      <Text numberOfLines={1} flexShrink={0} maxWidth="60%">
        {scenario.title || UNTITLED}
      </Text>
    </Row>
  )
}
