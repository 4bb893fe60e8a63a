import { mergeFilters, type SearchFilters } from './searchFilters'

/** The filters that a page's address can hold, and the parameters that hold them. */
const paramNames = {
  contentType: 'contentType',
  searchTerm: 'searchTerm',
  tags: 'tags',
  sortOrder: 'sort',
  timeRange: 'timeRange',
  thirdPerson: 'multiplayer',
  following: 'following',
  creators: 'creators',
  type: 'type',
  savedOnly: 'saved',
  deletedOnly: 'trash',
  curationTags: 'curationTags',
} as const

type NamedFilter = keyof typeof paramNames
export type FilterParams = Partial<Record<(typeof paramNames)[NamedFilter], string>>

/** The parameters of the given filters. One that is empty or off is undefined, which takes it out of an address. */
export function mapFiltersToParams(filters: SearchFilters): FilterParams {
  const given = (Object.keys(paramNames) as NamedFilter[]).filter((name) => name in filters)
  return Object.fromEntries(
    given.map((name) => [paramNames[name], String(filters[name] || '') || undefined]),
  ) as FilterParams
}

const listOf = (text?: string) => text?.split(',').filter(Boolean)
const isOn = (text?: string) => (text ? text === 'true' : undefined)

export function mapParamsToFilters(params: FilterParams): SearchFilters {
  return mergeFilters({
    contentType: params.contentType || undefined,
    searchTerm: params.searchTerm || undefined,
    tags: listOf(params.tags || undefined),
    sortOrder: params.sort || undefined,
    timeRange: params.timeRange || undefined,
    thirdPerson: isOn(params.multiplayer),
    following: isOn(params.following),
    creators: params.creators || undefined,
    type: params.type || undefined,
    savedOnly: isOn(params.saved) || undefined,
    deletedOnly: isOn(params.trash) || undefined,
    curationTags: listOf(params.curationTags || undefined),
  })
}

/** No control of a page changes these, so they hold for as long as they stand in its address. */
const onlyInAddress: readonly NamedFilter[] = ['searchTerm', 'tags', 'creators', 'curationTags']

/** Whether a list with these filters is what somebody who opens the address expects. */
export function isListedAt(address: FilterParams, filters: SearchFilters) {
  const expected = mapParamsToFilters(address)
  const names = new Set([...(Object.keys(expected) as NamedFilter[]), ...onlyInAddress])
  return [...names].every((name) => String(expected[name] || '') === String(filters[name] || ''))
}
