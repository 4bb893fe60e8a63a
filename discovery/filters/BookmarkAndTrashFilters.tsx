import { useEvents } from '../../foundation/telemetry/useEvents'
import { Column, TickBox } from '../../kit'
import type { SearchFilters } from '../search/searchFilters'
import { FilterHeading } from './FilterHeading'
import { useTickedValues } from './useTickedValues'

interface FilterBlockProps {
  filters: SearchFilters
  setFilters: (change: SearchFilters) => void
}

const contentTypes = [
  { label: 'Scenarios', value: 'scenario' },
  { label: 'Adventures', value: 'adventure' },
]

/** Which types of content the bookmarks and the trash show. */
export function BookmarkAndTrashFilters({ filters, setFilters }: FilterBlockProps) {
  const { sendUserEvent } = useEvents()
  const { ticked, toggle } = useTickedValues(filters.contentType, ['adventure', 'scenario'])

  function toggleType(value: string) {
    sendUserEvent({
      eventName: 'search_content_type_filter_pressed',
      eventVariation: filters.contentType ?? '',
    })
    setFilters({ contentType: toggle(value) })
  }

  return (
    <Column>
      <FilterHeading>Show</FilterHeading>
      {contentTypes.map(({ label, value }) => (
        <TickBox
          key={value}
          label={label}
          checked={ticked.includes(value)}
          onCheckedChange={() => toggleType(value)}
        />
      ))}
    </Column>
  )
}
