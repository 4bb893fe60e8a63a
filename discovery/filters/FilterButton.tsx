/*
 * Puts the order buttons and the filter menu side by side, or the menu alone on a phone, where the
 * panel inside it carries the order controls instead. Panel, reset button and changed count share
 * one set of filters through `useFilters`, so a tick in the panel updates the dot and the reset
 * button without a callback.
 */
import { useState } from 'react'

import { useMedia, Column, Menu, Row } from '../../kit'
import { useFilters } from '../search/SearchProvider'
import { FilterPanel } from './FilterPanel'
import { FiltersMenuTrigger } from './FiltersMenuTrigger'
import { OrderButtons } from './OrderControls'
import { ResetButton } from './ResetButton'

/**
 * These must stay the same names that `ResetButton` writes back; a name counted here but not reset
 * there would keep the dot lit after a reset.
 */
const resettable = ['sortOrder', 'timeRange', 'following', 'thirdPerson'] as const

/** The order and the time range of the list around it, and a menu of everything else that narrows it. */
export function FilterButton() {
  const { isMobile } = useMedia()
  const { filters, defaultFilters } = useFilters()
  const [isOpen, setOpen] = useState(false)
  // A changed order plus a changed time range gives 2, though the dot and the reset button only
  // ask whether it exceeds 0.
  const filtersChanged = resettable.filter((name) => filters[name] !== defaultFilters[name]).length

  return (
    <Row gap="$1" alignItems="center">
      {!isMobile && <OrderButtons />}
      <Menu
        trigger={<FiltersMenuTrigger filtersChanged={filtersChanged} />}
        open={isOpen}
        onOpenChange={setOpen}
        autoClose={false}
        accessibilityLabel="Filters"
      >
        <Menu.Group>
          <Column padding="$2" paddingTop="$3" gap="$2" minWidth={304}>
            <FilterPanel />
            {filtersChanged > 0 && <ResetButton />}
          </Column>
        </Menu.Group>
      </Menu>
    </Row>
  )
}
