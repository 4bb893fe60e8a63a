import type { ApolloClient, DocumentNode } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect } from 'react'
import { AppState } from 'react-native'

import { GET_ADVENTURE, GET_SCENARIO, useContent } from '../../discovery/loader/useContent'
import { LONGEST_WAIT } from '../../foundation/graphql/autosave'

const queries = { adventure: GET_ADVENTURE, scenario: GET_SCENARIO }

/** By short id. */
const loads = new Map<string, Promise<unknown>>()

/** The story to edit: as it is held, and asked for anew when its editor opens and when the app comes to the front. */
export function useLatestContent(contentType: 'adventure' | 'scenario', shortId: string) {
  const client = useApolloClient()
  useEffect(() => {
    if (!shortId) return
    const askAnew = () => load(client, queries[contentType], shortId)
    askAnew()
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') askAnew()
    })
    return () => subscription.remove()
  }, [client, contentType, shortId])

  return useContent({ contentType, shortId })
}

function load(client: ApolloClient, query: DocumentNode, shortId: string) {
  const answer = client.query({ query, variables: { shortId }, fetchPolicy: 'network-only' })
  // The link reports a failure, and what is held still shows.
  const load = Promise.race([answer.catch(() => {}), wait(LONGEST_WAIT)])
  loads.set(shortId, load)
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/**
 * A save waits for the story's loading: an answer from before the save that arrived after it would bring the old texts
 * back, and the next save would send them.
 */
export const untilLoaded = (shortId: string) => loads.get(shortId)
