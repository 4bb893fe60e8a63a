import { useEffect, useRef } from 'react'

import { useEvent } from '../../kit'

/** The next page is asked for when fewer items than this are left below. */
const ITEMS_AHEAD = 60

/** An item counts as seen almost as soon as it shows. */
const viewabilityConfig = { itemVisiblePercentThreshold: 1, minimumViewTime: 10 }

interface Pages {
  loading: boolean
  /** Brings the next page, unless one is on its way or there is none. */
  paginate: () => void
}

/** Asks for a list's next page long before anybody sees its end. The list takes what this gives as its props. */
export function usePagesAhead(items: readonly unknown[] | null | undefined, { loading, paginate }: Pages) {
  const lastSeen = useRef(0)
  const askAhead = useEvent(() => {
    if (items?.length && items.length - lastSeen.current < ITEMS_AHEAD) paginate()
  })
  useEffect(askAhead, [askAhead, items, loading])

  const onViewableItemsChanged = useEvent(
    ({ viewableItems }: { viewableItems: readonly { index: number | null }[] }) => {
      lastSeen.current = Math.max(0, ...viewableItems.map(({ index }) => index ?? 0))
      askAhead()
    },
  )
  return { viewabilityConfig, onViewableItemsChanged }
}
