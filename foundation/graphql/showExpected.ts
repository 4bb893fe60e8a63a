import { gql } from '@apollo/client'
import type { ApolloCache, ApolloClient } from '@apollo/client'

import { perClient } from './perClient'

interface Layer {
  id: string
  write: (cache: ApolloCache) => void
}

/** What is expected of the changes on their way, in the order in which they were asked for. */
const layersOf = perClient((): { all: readonly Layer[] } => ({ all: [] }))
let count = 0

let isExpecting = false
/** Whether what is being written into the cache is only expected yet. */
export const isOnlyExpected = () => isExpecting

/** Shows what is expected of a change, until the function that it gives is called. */
export function showExpected(client: ApolloClient, make: Layer['write']) {
  const layers = layersOf({ client })
  function write(cache: ApolloCache) {
    isExpecting = true
    try {
      make(cache)
    } finally {
      isExpecting = false
    }
  }
  const layer = { id: `expected ${++count}`, write }
  layers.all = [...layers.all, layer]
  client.cache.recordOptimisticTransaction(write, layer.id)
  tellScreens(client)
  return () => layAnew(client, (one) => one !== layer)
}

/**
 * A layer of the cache holds whole records as they were when it was laid. Whatever a change makes of them meanwhile would
 * stay hidden beneath it, such as the title that was saved while a story is being published.
 */
export function layAnew(client: ApolloClient, isKept: (layer: Layer) => boolean = () => true) {
  const { cache } = client
  const layers = layersOf({ client })
  if (layers.all.length === 0) return
  // From the top, since the cache doesn't look what has changed beneath those that it lays again by itself.
  for (const { id } of [...layers.all].reverse()) cache.removeOptimistic(id)
  layers.all = layers.all.filter(isKept)
  for (const { id, write } of layers.all) cache.recordOptimisticTransaction(write, id)
  tellScreens(client)
}

/** They hear at once of what the client writes, and of what the cache does only a moment later. */
const tellScreens = (client: ApolloClient) =>
  client.writeFragment({
    id: 'ROOT_QUERY',
    fragment: gql`
      fragment TellScreens on Query {
        __typename
      }
    `,
    data: { __typename: 'Query' },
  })
