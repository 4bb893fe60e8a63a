import type { Scenario } from '../record/editFields'
import { Icon, Text } from '../../kit'

const UNTITLED = 'Untitled Scenario'

interface BreadcrumbProps {
  scenario: Scenario
  /** Leads to the parent. */
  leave: () => void
}

/** Where in its parent a scenario hangs, across the middle of its bar. */
export function Breadcrumb({ scenario, leave }: BreadcrumbProps) {
  return (
    <Text numberOfLines={1} textAlign="center" flex={1}>
      <Text role="link" color="$coreA8" onPress={leave}>
        {`${scenario.parentScenario?.title || UNTITLED} `}
      </Text>
      <Icon asText name="chevron_right" color="$coreA8" />
      {` ${scenario.title || UNTITLED}`}
    </Text>
  )
}
