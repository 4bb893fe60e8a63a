import { useEffect, useEffectEvent } from 'react'
import type { LayoutChangeEvent } from 'react-native'

import { FilterButton } from '../../discovery/filters/FilterButton'
import { pillOf, SearchPillSwitches } from '../../discovery/filters/SearchPillSwitches'
import { useSearchContent } from '../../discovery/search/SearchContentProvider'
import { useFilters } from '../../discovery/search/SearchProvider'
import { ViewSwitch, type ViewMode } from '../../discovery/searchBar/ViewSwitch'
import type { ProfileHeaderUserFragment } from '../../foundation/graphql/operations'
import { Button, Column, ErrorMessage, Row, Text, useMedia } from '../../kit'
import { endText } from './endText'
import { ProfileHeader, ProfileMobileHeader } from './ProfileHeader'
import { useEmptyTrash } from './useEmptyTrash'

interface ProfileListHeaderProps {
  user: ProfileHeaderUserFragment
  view: ViewMode
  setView: (view: ViewMode) => void
  onHeaderLayout: (event: LayoutChangeEvent) => void
}

/** Who it is, and which of their stories follow. */
export function ProfileListHeader({ user, view, setView, onHeaderLayout }: ProfileListHeaderProps) {
  const { isMobile } = useMedia()
  const tab = pillOf(useFilters().filters)
  const { refetch, error } = useSearchContent()
  const emptyTrash = useEmptyTrash()
  const Header = isMobile ? ProfileMobileHeader : ProfileHeader
  const [message, kind] = error

  const bringTrash = useEffectEvent(() => {
    if (tab === 'trash') refetch()
  })
  useEffect(() => bringTrash(), [tab])

  return (
    <Column gap="$3" paddingBottom="$2" paddingHorizontal={isMobile ? 0 : '$1'}>
      {message !== '' && <ErrorMessage type={kind}>{message}</ErrorMessage>}
      <Header user={user} onLayout={onHeaderLayout} />
      <SearchPillSwitches isCurrentUser={user.isCurrentUser} value={tab} />
      <Row flexWrap="wrap" gap="$1" justifyContent="space-between" alignItems="center">
        <Row gap="$1">
          <FilterButton />
          {tab === 'trash' && (
            <Button theme="redA" onPress={() => emptyTrash()}>
              <Button.Icon name="trash" />
              <Button.Text>Empty</Button.Text>
            </Button>
          )}
        </Row>
        <ViewSwitch grid={!isMobile} list compact={isMobile} value={view} setValue={setView} />
      </Row>
      {user.isCurrentUser && tab === 'scenario' && (
        <ErrorMessage type="info">Create scenarios from the play menu.</ErrorMessage>
      )}
    </Column>
  )
}

/** Says that the list has ended, or why there is none. */
export function ProfileListFooter({ user }: { user: ProfileHeaderUserFragment }) {
  const tab = pillOf(useFilters().filters)
  const { hasItems, loading, noMoreResults } = useSearchContent()
  const { isCurrentUser, username } = user
  if (!noMoreResults) return null
  return (
    <Text textAlign="center" color="$coreA8" padding="$6">
      {endText({ tab, hasItems, loading, isCurrentUser, username })}
    </Text>
  )
}
