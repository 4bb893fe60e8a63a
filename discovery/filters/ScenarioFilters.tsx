/*
 * Offers a box for each way a scenario can start and keeps the choice as one joined text in
 * `filters.type`. The ticks live in `useTickedValues`, which reads that text on the first render
 * only; after that each press updates the ticks and hands the new text to `setFilters`.
 */
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Column, TickBox } from '../../kit'
import type { SearchFilters } from '../search/searchFilters'
import { FilterHeading } from './FilterHeading'
import { useTickedValues } from './useTickedValues'

interface ScenarioFiltersProps {
  filters: SearchFilters
  setFilters: (change: SearchFilters) => void
}

const starts = [
  { label: 'Story', value: 'simple' },
  { label: 'Character Creator', value: 'characterCreator' },
  { label: 'Multiple Choice', value: 'multipleChoice' },
]

/** How the listed scenarios start. */
export function ScenarioFilters({ filters, setFilters }: ScenarioFiltersProps) {
  const { sendUserEvent } = useEvents()
  // Without a type in the filters all three boxes start ticked; unticking "simple" then gives
  // "characterCreator-multipleChoice".
  const { ticked, toggle } = useTickedValues(
    filters.type,
    starts.map(({ value }) => value),
  )

  function toggleStart(value: string) {
    sendUserEvent({ eventName: 'search_scenario_type_filter_pressed', eventVariation: value })
    // `toggle` changes the ticks as well as returning the text, so it must be called once for each
    // press.
    setFilters({ type: toggle(value) })
  }

  return (
    <Column>
      <FilterHeading>Starts With</FilterHeading>
      {starts.map(({ label, value }) => (
        <TickBox
          key={value}
          label={label}
          checked={ticked.includes(value)}
          onCheckedChange={() => toggleStart(value)}
        />
      ))}
    </Column>
  )
}
