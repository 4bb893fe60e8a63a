import { useRef, useState } from 'react'

import { useMissing } from './reconnection'
import { useEvent } from '../../kit'

/** How long a list leaves the service alone after a page that it failed to bring, in milliseconds. */
const PAUSE_AFTER_FAILURE = 10_000

interface FurtherPagesOptions {
  /** Tells one list from the next, where other settings bring another list. */
  list?: string
  /** How many items the list shows; nothing before its first page. */
  count?: number
  /** A page is on its way. */
  loading: boolean
  /** Puts what follows the first `offset` items behind them, if still wanted; says whether more may follow. */
  loadPage: (offset: number, isWanted: () => boolean) => Promise<boolean>
}

/** Asks for a list's further pages, one at a time, until the last. */
export function useFurtherPages({ list = '', count, loading, loadPage }: FurtherPagesOptions) {
  const [finished, setFinished] = useState<string>()
  const loadedAll = finished === list
  const isAsking = useRef(false)
  const mayAskFrom = useRef(0)
  const round = useRef(0)

  const isStillWanted = useEvent(
    (askedList: string, askedRound: number) => askedList === list && askedRound === round.current,
  )

  const paginate = useEvent(async () => {
    if (count === undefined || loading || loadedAll || isAsking.current || Date.now() < mayAskFrom.current)
      return
    const ownRound = round.current
    const isWanted = () => isStillWanted(list, ownRound)

    isAsking.current = true
    try {
      const mayFollow = await loadPage(count, isWanted)
      mayAskFrom.current = 0
      if (!mayFollow && isWanted()) setFinished(list)
    } catch {
      // The link has reported it. The next scroll may ask again, but not at once.
      mayAskFrom.current = Date.now() + PAUSE_AFTER_FAILURE
    }
    isAsking.current = false
  })

  // Who waits at the list's end has nothing left to scroll.
  useMissing(
    () => (isAsking.current ? undefined : mayAskFrom.current > 0),
    () => {
      mayAskFrom.current = 0
      void paginate()
    },
  )

  /** For a list that is asked for anew: its end is to be found again, and a page on its way comes too late. */
  const startOver = useEvent(() => {
    round.current++
    mayAskFrom.current = 0
    setFinished(undefined)
  })

  return { loading, loadedAll, paginate, startOver }
}
