import { useUser } from '../../foundation/user/useUser'
import { Column, ErrorMessage, Row, Text, useMedia } from '../../kit'
import { FilterButton } from '../filters/FilterButton'
import { pillOf, SearchPillSwitches } from '../filters/SearchPillSwitches'
import { useSearchContent } from '../search/SearchContentProvider'
import { useFilters } from '../search/SearchProvider'
import { ViewSwitch, type ViewMode } from '../searchBar/ViewSwitch'

interface ListHeaderProps {
  view: ViewMode
  setView: (view: ViewMode) => void
}

/** What the list shows, and how: it scrolls away with the cards. */
export function ListHeader({ view, setView }: ListHeaderProps) {
  const { isMobile } = useMedia()
  const { user } = useUser()
  const { filters } = useFilters()
  const [message, kind] = useSearchContent().error

  return (
    <Column
      gap="$1"
      padding="$1"
      paddingTop={0}
      $isMobile={{ paddingVertical: '$1.5', paddingHorizontal: 0 }}
    >
      {message !== '' && <ErrorMessage type={kind}>{message}</ErrorMessage>}
      <Text position="absolute" width={1} height={1} overflow="hidden" opacity={0.01}>
        Discover page. you can use arrows to scroll and enter to select
      </Text>
      <SearchPillSwitches
        isCurrentUser={Boolean(user?.username) && filters.username === user?.username}
        value={pillOf(filters)}
      />
      <Row justifyContent="space-between" alignItems="center">
        <FilterButton />
        <ViewSwitch grid list compact={isMobile} value={view} setValue={setView} />
      </Row>
    </Column>
  )
}
