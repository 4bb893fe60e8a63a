import { PillSwitch } from '../../kit'
import type { SearchFilters } from '../search/searchFilters'
import { useFilters } from '../search/SearchProvider'

export type ContentPill = 'scenario' | 'adventure' | 'saved' | 'trash'

interface Pill {
  value: ContentPill
  label: string
  icon: string
  /** What the pill is called, and shows, in a list of other people's content. */
  elsewhere?: { label: string; icon: string }
  filters: SearchFilters
}

const everything = { deletedOnly: undefined, savedOnly: undefined }

const pills: Pill[] = [
  {
    value: 'scenario',
    label: 'Scenarios',
    icon: 'sword',
    elsewhere: { label: 'Playable', icon: 'play' },
    filters: { ...everything, contentType: 'scenario' },
  },
  {
    value: 'adventure',
    label: 'Adventures',
    icon: 'scroll',
    elsewhere: { label: 'Readable', icon: 'open_book' },
    filters: { ...everything, contentType: 'adventure' },
  },
  {
    value: 'saved',
    label: 'Bookmarks',
    icon: 'bookmark',
    filters: { ...everything, savedOnly: true, contentType: 'adventure-scenario' },
  },
  {
    value: 'trash',
    label: 'Trash',
    icon: 'trash',
    filters: { ...everything, deletedOnly: true, contentType: 'adventure-scenario' },
  },
]

/** The pill that the list's filters stand for. */
export function pillOf({ deletedOnly, savedOnly, contentType }: SearchFilters): ContentPill {
  if (deletedOnly) return 'trash'
  if (savedOnly || contentType === 'adventure-scenario') return 'saved'
  return contentType === 'adventure' ? 'adventure' : 'scenario'
}

interface SearchPillSwitchesProps {
  /** The list holds the user's own content. */
  isCurrentUser: boolean
  value?: ContentPill
  /** For a page that keeps the pill itself. */
  setValue?: (value: ContentPill) => void
}

/** Switches a list between what can be played, what can be read and, in one's own, what was put aside. */
export function SearchPillSwitches({ isCurrentUser, value, setValue }: SearchPillSwitchesProps) {
  const { setFilters } = useFilters()

  return (
    <PillSwitch>
      {pills.map((pill) => {
        const look = isCurrentUser ? pill : pill.elsewhere
        if (!look) return null
        const isActive = pill.value === value
        return (
          <PillSwitch.Pill
            key={pill.value}
            label={look.label}
            pillIcon={look.icon}
            isActive={isActive}
            aria-label={isActive ? `${pill.label} selected` : pill.label}
            // The label says it already.
            aria-pressed={undefined}
            aria-selected={undefined}
            onPress={() => {
              setValue?.(pill.value)
              setFilters(pill.filters)
            }}
          />
        )
      })}
    </PillSwitch>
  )
}
