import { useNavigation, useRouter } from 'expo-router'
import { useState } from 'react'

import { usePath } from '../../foundation/paths/usePath'
import { useRouteParams } from '../../foundation/paths/useRouteParams'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useAfterCorrection } from '../../kit'
import type { FilterParams } from '../search/filterParams'
import { useFilters } from '../search/SearchProvider'
import { readSearchText, writeSearchText } from './searchText'

type SearchParams = FilterParams & { username?: string; returnPath?: string }

/** What is typed into the search field, and its way into the address that the search page lists. */
export function useSearchBar() {
  const router = useRouter()
  const navigation = useNavigation()
  const path = usePath()
  const params: SearchParams = useRouteParams()
  const { sendUserEvent } = useEvents()
  const { filters, setFilters } = useFilters()
  const { tags, searchTerm, username } = params

  // What was typed counts until the address says something else.
  const listed = writeSearchText(tags?.split(',').filter(Boolean), searchTerm)
  const [typed, setTyped] = useState({ text: listed, listed })
  const search = typed.listed === listed ? typed.text : listed
  const setSearch = (text: string) => setTyped({ text, listed })

  /** The search page takes the parameters in place, so that going back leaves it. */
  function open(changed: SearchParams) {
    // Bookmarks and trash are lists of one's own name.
    if ('username' in changed && (filters.savedOnly || filters.deletedOnly)) {
      setFilters({ contentType: 'scenario', savedOnly: undefined, deletedOnly: undefined })
    }
    if (path.includes('search')) router.setParams(changed)
    else router.push({ pathname: '/search', params: { ...params, ...changed } })
  }

  function startSearch() {
    const words = readSearchText(search)
    const isReturnable = path.includes('profile') || path.includes('discover')
    sendUserEvent({
      eventName: 'search_bar_search_submitted',
      metadata: { searchTerm: words.searchTerm },
    })
    open({
      searchTerm: words.searchTerm || undefined,
      tags: words.tags.join(',') || undefined,
      sort: 'relevance',
      ...(words.username && { username: words.username }),
      ...(!params.returnPath && isReturnable && { returnPath: path.join('/') }),
    })
    // The name goes into a pill of its own.
    setSearch(writeSearchText(words.tags, words.searchTerm))
  }

  function onEraseSearch() {
    const isFromProfile = params.returnPath?.includes('profile') && username
    setSearch('')
    router.setParams({ tags: undefined, searchTerm: undefined })
    // Outside the tabs "/discover" alone would open the page without their bar.
    router.push(
      isFromProfile ? { pathname: '/profile/[username]', params: { username } } : '/(tabs)/discover',
    )
  }

  /**
   * The key that sends the words ends the edit as well, and searches once. Going on to another page ends it, too, but
   * only once that one is in front.
   */
  const finish = useAfterCorrection((isSent: boolean) => {
    if (isSent && !search) onEraseSearch()
    else if (isSent || (search !== listed && navigation.isFocused())) startSearch()
  })

  function removeProfileFilter() {
    const isOwnList = params.contentType === 'saved' || params.contentType === 'trash'
    open({ username: undefined, ...(isOwnList && { contentType: 'scenario' }) })
  }

  return {
    onSubmit: () => finish(true),
    onEndEdit: () => finish(false),
    onEraseSearch: useAfterCorrection(onEraseSearch),
    removeProfileFilter,
    username,
    search,
    setSearch,
  }
}
