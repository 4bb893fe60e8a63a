import { useEffect, useState } from 'react'

import { recall, remember } from '../../foundation/store/deviceStore'
import { everyCard } from './shownCards'
import type { CardFilters } from './shownCards'

const KEY = 'storyCardFilters'

const PAUSE = 500

interface StoredFilters extends Partial<CardFilters> {
  contentId?: string
}

/** The filters of the list that was shown last stay on the device; a list of another story takes their place. */
export function useStoredFilters(contentId: string) {
  const [filters, setFilters] = useState(everyCard)
  const [isRead, setIsRead] = useState(false)
  const [store] = useState(storeAfterPause)

  useEffect(() => {
    let isLate = false
    const take = (stored: unknown) => {
      if (isLate) return
      const { search, typeFilters, ...record } = (stored ?? {}) as StoredFilters
      if (record.contentId === contentId) {
        setFilters((held) => ({
          // A play page stores them, too.
          search: (typeof search === 'string' && search) || held.search,
          typeFilters: Array.isArray(typeFilters) ? typeFilters : held.typeFilters,
        }))
      }
      setIsRead(true)
    }
    void recall(KEY).then(take)
    return () => {
      isLate = true
    }
  }, [contentId])

  useEffect(() => {
    if (isRead) store({ contentId, ...filters })
  }, [isRead, store, contentId, filters])

  return [filters, setFilters] as const
}

/** A list that closes meanwhile still has its last filters stored. */
function storeAfterPause() {
  let timer: ReturnType<typeof setTimeout>
  return (record: StoredFilters) => {
    clearTimeout(timer)
    timer = setTimeout(() => remember(KEY, record), PAUSE)
  }
}
