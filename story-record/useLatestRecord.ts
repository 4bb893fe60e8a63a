import type { ApolloClient, DocumentNode } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect } from 'react'
import { AppState } from 'react-native'

import { noteLoad } from '../foundation/graphql/untilLoaded'

/**
 * An editor shows what is held of its story. This asks for it anew when the editor opens and whenever the app comes to
 * the front, since others may have changed it elsewhere.
 */
export function useLatestRecord(query: DocumentNode, shortId: string) {
  const client = useApolloClient()
  useEffect(() => {
    if (!shortId) return
    load(client, query, shortId)
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') load(client, query, shortId)
    })
    return () => subscription.remove()
  }, [client, query, shortId])
}

const load = (client: ApolloClient, query: DocumentNode, shortId: string) =>
  noteLoad(
    shortId,
    // The link reports a failure, and what is held still shows.
    client.query({ query, variables: { shortId }, fetchPolicy: 'network-only' }).catch(() => {}),
  )
