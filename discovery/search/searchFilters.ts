export type SearchScreen = 'discover' | 'search' | 'profile'

/** What a list of the catalogue is narrowed down to. A field that is absent narrows nothing. */
export interface SearchFilters {
  /** "scenario", "adventure" or both, joined with "-". */
  contentType?: string
  sortOrder?: string
  /** Days back; "0" is all time. */
  timeRange?: string
  /** Scenarios told in the third person, adventures with several players. */
  thirdPerson?: boolean
  following?: boolean
  creators?: string
  safe?: boolean
  contentRatingFilters?: string[]
  /** How scenarios start: "simple", "characterCreator" and "multipleChoice", joined with "-". */
  type?: string
  tags?: string[]
  curationTags?: string[]
  notCurationTags?: string[]
  searchTerm?: string
  username?: string
  savedOnly?: boolean
  deletedOnly?: boolean
  screen?: SearchScreen
}

const everybodysDefaults: SearchFilters = {
  contentType: 'scenario',
  sortOrder: 'relevance',
  timeRange: '0',
  thirdPerson: false,
  following: false,
  safe: true,
  contentRatingFilters: ['Everyone', 'Teen'],
}

interface ListOwner {
  isOwnProfile?: boolean
  /** The value of the flag popular_vs_trending. */
  discoverOrder?: string | null
}

export function screenDefaults(screen: SearchScreen, { isOwnProfile, discoverOrder }: ListOwner = {}) {
  const defaults: Record<SearchScreen, SearchFilters> = {
    search: {},
    discover: { sortOrder: discoverOrder === 'popular' ? 'popular' : 'trending' },
    profile: {
      contentType: isOwnProfile ? 'adventure' : 'scenario',
      sortOrder: isOwnProfile ? 'updated' : 'popular',
      safe: false,
      contentRatingFilters: ['Unrated'],
    },
  }
  return { ...everybodysDefaults, ...defaults[screen] }
}

/** Lays each record over those before it. A field that a later one clears is gone, not just undefined. */
export function mergeFilters(...records: SearchFilters[]): SearchFilters {
  const merged = Object.assign({}, ...records)
  return Object.fromEntries(Object.entries(merged).filter(([, value]) => value !== undefined))
}
