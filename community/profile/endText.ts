import type { ContentPill } from '../../discovery/filters/SearchPillSwitches'

const nouns: Record<ContentPill, string> = {
  scenario: 'scenarios',
  adventure: 'adventures',
  saved: 'bookmarked content',
  trash: 'items in the trash',
}

interface ListEnd {
  tab: ContentPill
  hasItems: boolean
  loading: boolean
  isCurrentUser: boolean
  username?: string | null
}

/** What stands below a profile's last story, or in place of the first. */
export function endText({ tab, hasItems, loading, isCurrentUser, username }: ListEnd) {
  if (hasItems) return "You've reached the end"
  if (loading) return ''
  if (tab === 'trash') return "You look in the trash: it's empty!"
  if (isCurrentUser) return `Can't find any ${nouns[tab]}.`
  return username
    ? `${username} hasn't published any ${nouns[tab]}.`
    : "There's nothing to see here right now"
}
