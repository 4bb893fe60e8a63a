import { gql } from '@apollo/client'
import type { ApolloClient, ObservableQuery } from '@apollo/client'
import { useEffect, useEffectEvent } from 'react'

import { reloadLostPictures, toaster } from '../../kit'
import { isLostRequest, timeLimits } from './lostRequests'
import { once } from './once'
import type { Operation } from './operations'

/** What any service answers. */
const REACH: Operation<'Reach'> = gql`
  query Reach {
    __typename
  }
`

/** How often a heartbeat asks for what gets lost again and again. */
const MOST_TRIES = 3
const triesOf = new WeakMap<ObservableQuery, number>()

/**
 * The service is there, as the socket tells, which outlives a short loss that requests don't. Asks again for whatever a
 * screen is missing since.
 */
export function askForLost(client: ApolloClient) {
  void client.refetchQueries({
    include: 'active',
    onQueryUpdated(query) {
      const { loading, error } = query.getCurrentResult()
      if (loading) return false
      const tries = isLostRequest(error) ? (triesOf.get(query) ?? 0) + 1 : 0
      triesOf.set(query, tries)
      return tries > 0 && tries <= MOST_TRIES
    },
  })
}

const listeners = new Set<() => void>()

/** The service can be reached again: asks for whatever a screen is still missing because its request failed. */
export function catchUp(client: ApolloClient) {
  void client.refetchQueries({
    include: 'active',
    onQueryUpdated: (query) => query.getCurrentResult().error !== undefined,
  })
  for (const listener of listeners) listener()
  reloadLostPictures()
}

/** Runs when the service can be reached again after the connection was lost. Gives the function that ends it. */
export function onReconnected(act: () => void) {
  listeners.add(act)
  return () => void listeners.delete(act)
}

export function useReconnected(act: () => void) {
  const listener = useEffectEvent(act)
  useEffect(() => onReconnected(() => listener()), [])
}

/** In milliseconds. */
const TRY_AGAIN = 2000

/** Waits until the service answers anything, be it an error. Tells whoever wants the AI to go on, if it takes longer. */
export async function untilReachable(client: ApolloClient) {
  const context = { timeLimit: timeLimits.typing, mayFail: true }
  for (let tries = 1; ; tries++) {
    try {
      await client.query({ query: REACH, variables: once({}), fetchPolicy: 'no-cache', context })
      return
    } catch (error) {
      if (!isLostRequest(error)) return
      // A phone that wakes up finds its network a moment later.
      if (tries === 2) toaster.show('No connection to Quillmere. The AI goes on as soon as it is back.')
      await new Promise((resolve) => setTimeout(resolve, TRY_AGAIN))
    }
  }
}
