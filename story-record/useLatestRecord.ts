import type { ApolloClient, DocumentNode } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect } from 'react'
import { AppState } from 'react-native'

import { timeLimits } from '../foundation/graphql/lostRequests'

/** What is being asked for, by the story's short id. */
const loads = new Map<string, Promise<unknown>>()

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

function load(client: ApolloClient, query: DocumentNode, shortId: string) {
  const answer = client.query({ query, variables: { shortId }, fetchPolicy: 'network-only' })
  // The link reports a failure, and what is held still shows.
  const load = Promise.race([answer.catch(() => {}), wait(timeLimits.typing)])
  // What they answered is in the cache, and would pile up here.
  const isOver = Promise.all([loads.get(shortId), load]).then(() => {})
  loads.set(shortId, isOver)
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** What is sent whole waits for the story's loading, so that it takes nothing back that comes with it. */
export const untilLoaded = (shortId: string) => loads.get(shortId)
