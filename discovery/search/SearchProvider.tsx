import { useNavigation } from 'expo-router'
import { createContext, useContext, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import type { ReactNode } from 'react'

import { useFlag } from '../../foundation/flags/useFlag'
import { ListOutline } from '../../foundation/navigation/ListOutline'
import { useRouteParams } from '../../foundation/paths/useRouteParams'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useUser } from '../../foundation/user/useUser'
import { LoadingFlame, useEvent } from '../../kit'
import { getContentRatingFilters } from '../ratings/contentRatings'
import { isListedAt, mapFiltersToParams, mapParamsToFilters, type FilterParams } from './filterParams'
import { SearchContentProvider } from './SearchContentProvider'
import { mergeFilters, screenDefaults, type SearchFilters, type SearchScreen } from './searchFilters'
import { readStoredChoice, storeChoice } from './storedChoice'

export interface FilterContext {
  screen: SearchScreen
  filters: SearchFilters
  /** Changes the named fields; undefined clears one. */
  setFilters: (change: SearchFilters) => void
  /** What the screen starts with and returns to. */
  defaultFilters: SearchFilters
}

const Context = createContext<FilterContext>({
  screen: 'discover',
  filters: {},
  setFilters: () => {},
  defaultFilters: screenDefaults('search'),
})

/** The filters of the list around the caller. */
export const useFilters = () => useContext(Context)

interface SearchProviderProps {
  screen: SearchScreen
  /** Whose content the profile page lists. */
  username?: string
  /** Stands in for the children until the filters are known. */
  fallback?: ReactNode
  children?: ReactNode
}

/** Everything in it shares one set of filters and the results that these find. */
export function SearchProvider({
  screen,
  username,
  fallback = screen === 'discover' ? <ListOutline /> : <LoadingFlame />,
  children,
}: SearchProviderProps) {
  const { user } = useUser()
  const isOwnProfile = screen === 'profile' && Boolean(username) && username === user?.username
  const defaultFilters = useScreenDefaults(screen, isOwnProfile)
  const [firstFilters, startAnew] = useFirstFilters(screen, isOwnProfile, defaultFilters)

  if (!firstFilters) return fallback
  return (
    <FilteredList {...{ screen, username, isOwnProfile, defaultFilters, firstFilters, startAnew }}>
      {children}
    </FilteredList>
  )
}

const DISCOVER_ORDER = 'popular_vs_trending'

function useScreenDefaults(screen: SearchScreen, isOwnProfile: boolean) {
  const isDiscover = screen === 'discover'
  const { flagVariations, getFlagVariation } = useFlag(!isDiscover)
  const discoverOrder = flagVariations.get(DISCOVER_ORDER)

  // Asking for it reports who takes part in the experiment.
  useEffect(() => {
    if (isDiscover) getFlagVariation(DISCOVER_ORDER)
  }, [isDiscover, getFlagVariation])

  return useMemo(
    () => screenDefaults(screen, { isOwnProfile, discoverOrder }),
    [screen, isOwnProfile, discoverOrder],
  )
}

/** What the list starts with, once the settings and the choice made last time are known. */
function useFirstFilters(screen: SearchScreen, isOwnProfile: boolean, defaultFilters: SearchFilters) {
  const { settings } = useSettings()
  const params: FilterParams = useRouteParams()
  const [first, setFirst] = useState<SearchFilters>()
  const isWaiting = !first && Boolean(settings?.contentRatingPreference) && settings?.safeSearch !== undefined

  const build = useEffectEvent((storedChoice: SearchFilters) => {
    const safety = {
      safe: !isOwnProfile && settings?.safeSearch,
      contentRatingFilters: getContentRatingFilters({ ...settings, isCurrentUser: isOwnProfile }),
    }
    setFirst(mergeFilters(defaultFilters, storedChoice, mapParamsToFilters(params), safety, { screen }))
  })

  useEffect(() => {
    if (!isWaiting) return
    let isLate = false
    void readStoredChoice(screen, isOwnProfile).then((storedChoice) => {
      if (!isLate) build(storedChoice)
    })
    return () => {
      isLate = true
    }
  }, [isWaiting, screen, isOwnProfile])

  return [first, () => setFirst(undefined)] as const
}

interface FilteredListProps extends SearchProviderProps {
  isOwnProfile: boolean
  defaultFilters: SearchFilters
  firstFilters: SearchFilters
  startAnew: () => void
}

function FilteredList({
  screen,
  username,
  isOwnProfile,
  defaultFilters,
  firstFilters,
  startAnew,
  children,
}: FilteredListProps) {
  const navigation = useNavigation<{ setParams: (params: FilterParams) => void }>()
  const { sendUserEvent } = useEvents()
  const [chosen, setChosen] = useState(firstFilters)
  /** Two changes in one step of the program both count. */
  const latest = useRef(firstFilters)
  const given = useGivenFilters(screen, username)
  const filters = useMemo(() => mergeFilters(chosen, given), [chosen, given])

  const reportChange = useEvent((change: SearchFilters) =>
    sendUserEvent({ eventName: 'filters_updated', eventVariation: Object.keys(change).join(', ') }),
  )

  const setFilters = useEvent((change: SearchFilters) => {
    latest.current = mergeFilters(latest.current, change)
    setChosen(latest.current)
    navigation.setParams(mapFiltersToParams(change))
    void storeChoice(screen, isOwnProfile, latest.current)
    reportChange(change)
  })

  // The discover tab is there already when a carousel or the news lead to a list of their own.
  const address = JSON.stringify(useRouteParams())
  const followAddress = useEffectEvent(() => {
    if (screen === 'discover' && !isListedAt(JSON.parse(address), latest.current)) startAnew()
  })
  useEffect(() => followAddress(), [address])

  const reported = useRef(given)
  useEffect(() => {
    if (reported.current === given) return
    reported.current = given
    reportChange(given)
  }, [given, reportChange])

  const context = useMemo(
    () => ({ screen, filters, setFilters, defaultFilters }),
    [screen, filters, setFilters, defaultFilters],
  )
  return (
    <Context value={context}>
      <SearchContentProvider screen={screen} filters={filters}>
        {children}
      </SearchContentProvider>
    </Context>
  )
}

/** What the list can't choose: a search takes its words from the address, a profile its person from the page. */
function useGivenFilters(screen: SearchScreen, username?: string): SearchFilters {
  const address = useRouteParams<'username' | 'tags' | 'searchTerm'>()
  const isSearch = screen === 'search'
  const [name, tags, searchTerm] = isSearch
    ? [address.username, address.tags, address.searchTerm]
    : [username, undefined, undefined]

  return useMemo(() => {
    if (!isSearch) return name ? { username: name } : {}
    return {
      username: name || undefined,
      tags: undefined,
      searchTerm: undefined,
      ...mapParamsToFilters({ tags, searchTerm }),
    }
  }, [isSearch, name, tags, searchTerm])
}
