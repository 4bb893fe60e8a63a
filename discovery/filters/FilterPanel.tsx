/*
 * Chooses which filters the menu offers for the current list, and writes each change back through
 * `setFilters`. Bookmarks and trash get their own short form; other lists get the rating filter,
 * the scenario starts and the switches, as far as they apply. Each setter call passes only the
 * field that changed.
 */
import { useAccess } from '../../foundation/access/useAccess'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useUser } from '../../foundation/user/useUser'
import { Column, TickBox, useMedia } from '../../kit'
import { SafetyFilter } from '../ratings/SafetyFilter'
import { useFilters } from '../search/SearchProvider'
import { BookmarkAndTrashFilters } from './BookmarkAndTrashFilters'
import { FilterHeading } from './FilterHeading'
import { OrderSelects } from './OrderControls'
import { ScenarioFilters } from './ScenarioFilters'

/** Everything that narrows the list around it; bookmarks and trash know only types of content. */
export function FilterPanel() {
  const { isMobile } = useMedia()
  const { user } = useUser()
  const { filters, setFilters } = useFilters()
  // The first half matters when neither side has a username: `undefined === undefined` would
  // otherwise make a stranger's list count as one's own and hide two filters.
  const isOwnContent = Boolean(user?.username) && user?.username === filters.username

  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // each render.
  if (filters.deletedOnly || filters.savedOnly) {
    return <BookmarkAndTrashFilters filters={filters} setFilters={setFilters} />
  }
  return (
    <>
      {isMobile && <OrderSelects />}
      {!isOwnContent && <SafetyFilter setFilters={setFilters} />}
      {(!filters.contentType || filters.contentType === 'scenario') && (
        <ScenarioFilters filters={filters} setFilters={setFilters} />
      )}
      <ShowOnly isOwnContent={isOwnContent} />
    </>
  )
}

function ShowOnly({ isOwnContent }: { isOwnContent: boolean }) {
  const { filters, setFilters } = useFilters()
  const { requireVerify } = useAccess()
  const { sendUserEvent } = useEvents()
  const { following, thirdPerson, contentType } = filters

  function toggleFollowing() {
    // The check comes first, so a refused press neither sends an event nor changes the list.
    if (!requireVerify()) return
    // The event carries the state being switched to: ticking an unset box sends "true".
    sendUserEvent({ eventName: 'search_following_filter_pressed', eventVariation: String(!following) })
    setFilters({ following: !following })
  }

  function toggleThirdPerson() {
    sendUserEvent({
      eventName: 'search_multiplayer_filter_pressed',
      eventVariation: thirdPerson === undefined ? '' : String(thirdPerson),
    })
    setFilters({ thirdPerson: !thirdPerson })
  }

  // Following is left out of one's own list, while the second switch stays and changes only its
  // label with the content type.
  return (
    <Column>
      <FilterHeading>Show only</FilterHeading>
      {!isOwnContent && (
        <TickBox label="Following" checked={Boolean(following)} onCheckedChange={toggleFollowing} />
      )}
      <TickBox
        label={contentType === 'adventure' ? 'Multiplayer' : '3rd Person'}
        checked={Boolean(thirdPerson)}
        onCheckedChange={toggleThirdPerson}
      />
    </Column>
  )
}
