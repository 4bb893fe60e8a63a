import type { ApolloCache, Reference } from '@apollo/client'
import { canonicalStringify } from '@apollo/client/utilities'

import type { SearchInput } from '../../foundation/graphql/operations'
import { pause } from '../../foundation/platform/pause'
import { CardFragments, type CardContent } from '../card/CardSearchable'
import type { SearchKey } from './searchCaches'

/** Writing and reading a whole page at once would halt the scrolling that asked for it. */
const STORIES_A_STEP = 6
/** In milliseconds; leaves time to draw the cards that scroll into view. */
const STEP = 80

interface HeldList {
  key: SearchKey
  input: SearchInput
  length: number
}

/** Puts stories behind a list that the cache holds, a few at a time, for as long as nobody else changes it. */
export async function appendStories(cache: ApolloCache, list: HeldList, stories: readonly CardContent[]) {
  const listName = `${list.key}(${canonicalStringify({ input: list.input })})`
  let length = list.length

  for (let first = 0; first < stories.length; first += STORIES_A_STEP) {
    if (first > 0) await pause(STEP)
    const few = stories.slice(first, first + STORIES_A_STEP)
    let isContinued = false
    cache.batch({
      update: () => {
        const added = few.map((data) => cache.writeFragment({ fragment: CardFragments.searchable, data }))
        cache.modify<Record<SearchKey, readonly Reference[]>>({
          fields: {
            [list.key]: (
              held: readonly Reference[],
              {
                storeFieldName,
                canRead,
              }: { storeFieldName: string; canRead: (reference: Reference) => boolean },
            ) => {
              if (storeFieldName !== listName || held.filter(canRead).length !== length) return held
              isContinued = true
              return [...held, ...added]
            },
          },
        })
      },
    })
    if (!isContinued) return
    length += few.length
  }
}
