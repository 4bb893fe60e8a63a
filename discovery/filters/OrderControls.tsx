/*
 * Offers the sort order and the time range in two forms, select fields for a phone and joined menu
 * buttons for wider windows. Both forms get their options, current values and handlers from
 * `useOrder`, so they show and change the same filters. A choice sends its event and then goes to
 * `setFilters`; the new value comes back through the provider, as neither form keeps a copy.
 */
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Button, Field, Icon, Menu, Row, Select, type GetProps } from '../../kit'
import type { SearchScreen } from '../search/searchFilters'
import { useFilters } from '../search/SearchProvider'

interface Option {
  label: string
  value: string
}

const sortOrders: Option[] = [
  { label: 'New', value: 'new' },
  { label: 'Popular', value: 'popular' },
  { label: 'Trending', value: 'trending' },
  { label: 'Recently Updated', value: 'updated' },
]

/** Only a search has something to be relevant to. */
const sortOrdersOf = (screen: SearchScreen) =>
  screen === 'search' ? [{ label: 'Relevance', value: 'relevance' }, ...sortOrders] : sortOrders

/**
 * The values are text because they are compared strictly with the filter's value; a number 7 would
 * not match "7".
 */
const timeRanges: Option[] = [
  { label: 'All Time', value: '0' },
  { label: 'Today', value: '1' },
  { label: 'Past Week', value: '7' },
  { label: 'Past Month', value: '30' },
]

/**
 * Joins the filters to the two forms: it supplies defaults for showing and wraps each change with
 * its event.
 */
function useOrder() {
  const { screen, filters, setFilters } = useFilters()
  const { sendUserEvent } = useEvents()
  const { sortOrder, timeRange } = filters

  // The fallbacks serve the display only and are not written to the filters. A time range of "14"
  // is not among the options and shows as "All Time", whereas a sort order falls back to
  // "trending" only when it is empty or not set.
  return {
    sortOrders: sortOrdersOf(screen),
    sortOrder: sortOrder || 'trending',
    timeRange: timeRanges.some(({ value }) => value === timeRange) ? timeRange : '0',
    sortBy(value: string) {
      sendUserEvent({ eventName: 'search_sort_order_pressed', eventVariation: value })
      setFilters({ sortOrder: value })
    },
    // Takes one of the values of `timeRanges`, so choosing "Past Week" stores "7".
    reachBack(value: string) {
      sendUserEvent({ eventName: 'search_time_range_filter_pressed', eventVariation: value })
      setFilters({ timeRange: value })
    },
  }
}

/** The form for the phone's filter menu. */
export function OrderSelects() {
  const { sortOrders, sortOrder, timeRange, sortBy, reachBack } = useOrder()
  return (
    <Row gap="$1" alignItems="flex-end">
      <Field label="Sort by" flex={4} gap="$1">
        <Select items={sortOrders} value={sortOrder} onValueChange={sortBy} accessibilityLabel="Sort by" />
      </Field>
      <Field label="Content From" flex={3} gap="$1">
        <Select
          items={timeRanges}
          value={timeRange}
          onValueChange={reachBack}
          accessibilityLabel="Content From"
        />
      </Field>
    </Row>
  )
}

/** The form for wider windows, beside the filter menu. */
export function OrderButtons() {
  const { sortOrders, sortOrder, timeRange, sortBy, reachBack } = useOrder()
  return (
    <Row>
      <OptionsMenu
        accessibilityLabel="sort order"
        options={sortOrders}
        value={sortOrder}
        choose={sortBy}
        borderTopRightRadius={0}
        borderBottomRightRadius={0}
      />
      <OptionsMenu
        accessibilityLabel="Time range"
        options={timeRanges}
        value={timeRange}
        choose={reachBack}
        borderTopLeftRadius={0}
        borderBottomLeftRadius={0}
        marginLeft={-1}
      />
    </Row>
  )
}

/**
 * What is not named here goes on to the button, which is how `OrderButtons` squares the inner
 * corners and overlaps the borders by one pixel.
 */
interface OptionsMenuProps extends Omit<GetProps<typeof Button>, 'children'> {
  accessibilityLabel: string
  options: Option[]
  value?: string
  choose: (value: string) => void
}

/**
 * The button shows the label of the chosen option, or the bare value when no option has it. The
 * caller's button props are spread last, so they win over the theme, border and role set here.
 */
function OptionsMenu({ accessibilityLabel, options, value, choose, ...button }: OptionsMenuProps) {
  return (
    <Menu
      accessibilityLabel={accessibilityLabel}
      trigger={
        <Button
          theme="coreA0"
          borderColor="$coreA2"
          role="combobox"
          aria-label={accessibilityLabel}
          {...button}
        >
          <Button.Text>{options.find((option) => option.value === value)?.label ?? value}</Button.Text>
          <Button.Icon name="chevron_down" />
        </Button>
      }
    >
      <Menu.Group>
        {options.map((option) => (
          <Menu.Item
            key={option.value}
            icon={option.value === value ? <Icon name="checkmark" /> : undefined}
            onPress={() => choose(option.value)}
          >
            {option.label}
          </Menu.Item>
        ))}
      </Menu.Group>
    </Menu>
  )
}
