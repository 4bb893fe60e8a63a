/*
 * Keeps one adventure loaded for play. The query brings the newest steps, further pages are merged
 * into the same cached answer, and the visible list is derived from that answer on each change.
 * When too few steps are visible, older pages are fetched without being asked for. Live changes
 * and leaving an unplayable story are left to two hooks that get the same variables, or the
 * outcome.
 */
import { useQuery } from '@apollo/client/react'
import { useEffect, useMemo } from 'react'

import { uniqueById } from '../../foundation/graphql/uniqueById'
import { useFurtherPages } from '../../foundation/graphql/useFurtherPages'
import type { GetGameplayAdventureQuery } from '../../foundation/graphql/operations'
import { GET_GAMEPLAY_ADVENTURE, type Action } from './gameplayRecords'
import { useLeaveUnplayable } from './useLeaveUnplayable'
import { useLiveAdventure } from './useLiveAdventure'

const PAGE_SIZE = 100

/** So many steps fill a screen. */
const ENOUGH = 10

/** How long a page that failed to come is left alone. */
const RETRY_PAUSE = 10_000

/** Loads an adventure to play it, follows what others do in it, and leaves when it can't be played. */
export function useGameplayAdventure({ shortId }: { shortId: string }) {
  // Kept as one object per shortId, since the live hook gets it too and a new object in each
  // render could set off its effects again.
  const variables = useMemo(() => ({ shortId, limit: PAGE_SIZE, desc: true }), [shortId])
  const { data, loading, error, fetchMore } = useQuery(GET_GAMEPLAY_ADVENTURE, { variables, skip: !shortId })
  const adventure = data?.adventure ?? undefined
  const window = adventure?.actionWindow ?? undefined
  // filter() makes a new array, so the sort doesn't touch Apollo's cached one. Ids are compared as
  // numbers: as text, "10" would come before "9".
  const actions = useMemo(() => window && visibleActions(window), [window])

  // Counts undone steps as well, because the service's offsets do: with 100 held and 5 visible,
  // the next page starts at 100, not 5.
  const { loadedAll, paginate } = useFurtherPages({
    list: shortId,
    count: window?.length,
    loading,
    // Tells whether the page brought any step that wasn't held. An empty page, or one of repeats
    // only, gives false.
    async loadPage(offset) {
      let hasGrown = false
      await fetchMore({
        variables: { offset },
        updateQuery(held, { fetchMoreResult: page }) {
          const next = withOlderActions(held, page)
          hasGrown = windowOf(next).length > windowOf(held).length
          return next
        },
      })
      return hasGrown
    },
  })

  // A story with no visible step doesn't count as short, so it sets off no loading.
  const isShort = actions !== undefined && actions.length > 0 && actions.length < ENOUGH
  // Asks at once and then every 10 seconds, which covers a page that failed. Enough steps, the end
  // of the story or unmounting clears the timer.
  useEffect(() => {
    if (loading || loadedAll || !isShort) return
    void paginate()
    const retries = setInterval(paginate, RETRY_PAUSE)
    return () => clearInterval(retries)
  }, [loading, loadedAll, isShort, paginate])

  useLiveAdventure(variables)
  useLeaveUnplayable(adventure, error)

  return { adventure, actions, loading, noMoreResults: loadedAll, paginate }
}

const windowOf = (answer: GetGameplayAdventureQuery) => answer.adventure?.actionWindow ?? []

/** What wasn't undone, in story order. */
const visibleActions = (actions: readonly Action[]) =>
  actions.filter(({ undoneAt }) => !undoneAt).sort((one, other) => Number(one.id) - Number(other.id))

/**
 * Only the window grows; the other fields stay as held, so an older page can't undo a live change
 * to them. With nothing held there is nothing to extend, and the answer stays as it is.
 */
function withOlderActions(
  held: GetGameplayAdventureQuery,
  page: GetGameplayAdventureQuery,
): GetGameplayAdventureQuery {
  const newer = held.adventure?.actionWindow
  const older = page.adventure?.actionWindow
  if (!held.adventure || !newer) return held
  // The service no longer has a story to give.
  if (!older) return page
  return { adventure: { ...held.adventure, actionWindow: uniqueById([...newer, ...older]) } }
}
