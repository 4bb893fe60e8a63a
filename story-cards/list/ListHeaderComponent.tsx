import type { ViewMode } from '../../discovery/searchBar/ViewSwitch'
import { ViewSwitch } from '../../discovery/searchBar/ViewSwitch'
import { FiltersMenuTrigger } from '../../discovery/filters/FiltersMenuTrigger'
import { Column, Icon, Input, Menu, Row, TickBox } from '../../kit'
import { capitalized, storyCardTypes } from '../record/storyCard'
import type { CardFilters } from './shownCards'

interface ListHeaderProps {
  filters: CardFilters
  setFilters: (filters: CardFilters) => void
  hasSearch: boolean
  view: ViewMode
  setView: (view: ViewMode) => void
}

/** Narrows the list of cards, and chooses how it draws them. */
export function ListHeaderComponent({ filters, setFilters, hasSearch, view, setView }: ListHeaderProps) {
  const { search, typeFilters } = filters

  const tick = (type: string, isTicked: boolean) => {
    const others = typeFilters.filter((other) => other !== type)
    setFilters({ search, typeFilters: isTicked ? [...others, type] : others })
  }

  return (
    <Column gap="$1" padding={4} paddingTop="$2">
      {hasSearch && (
        <Row alignItems="center">
          <Icon name="search" position="absolute" left={12} zIndex={1} pointerEvents="none" />
          <Input
            flex={1}
            paddingLeft="$5"
            placeholder="Search"
            role="searchbox"
            aria-label="Search"
            value={search}
            onChangeText={(text) => setFilters({ search: text, typeFilters })}
          />
        </Row>
      )}
      <Row justifyContent="space-between" alignItems="center">
        <Menu
          trigger={<FiltersMenuTrigger filtersChanged={0} />}
          autoClose={false}
          accessibilityLabel="Search filter card types"
        >
          <Menu.Group>
            <Column padding="$2" minWidth={240}>
              {storyCardTypes.map((type) => (
                <TickBox
                  key={type}
                  label={capitalized(type)}
                  aria-label={type}
                  checked={typeFilters.includes(type)}
                  onCheckedChange={(isTicked) => tick(type, isTicked)}
                />
              ))}
            </Column>
          </Menu.Group>
        </Menu>
        <ViewSwitch grid list compact value={view} setValue={setView} />
      </Row>
    </Column>
  )
}
