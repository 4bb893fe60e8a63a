import { gql } from '@apollo/client'
import type { ApolloClient, ObservableQuery } from '@apollo/client'
import { useEffect, useEffectEvent, useRef } from 'react'

import { reloadLostPictures, toaster } from '../../kit'
import { pause } from '../platform/pause'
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
/** What screens miss beside their queries. */
const missing = new Set<() => void>()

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
  for (const askAgain of missing) askAgain()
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

/**
 * Asks once the service is there again for what no query stands for, such as a list's next page. `isMissing` says nothing of
 * what is on its way.
 */
export function useMissing(isMissing: () => boolean | undefined, ask: () => void) {
  const tries = useRef(0)
  const askAgain = useEffectEvent((mostTries: number) => {
    const isStillMissing = isMissing()
    if (isStillMissing === undefined) return
    tries.current = isStillMissing ? tries.current + 1 : 0
    if (tries.current > 0 && tries.current <= mostTries) ask()
  })
  useEffect(() => {
    const onHeartbeat = () => askAgain(MOST_TRIES)
    missing.add(onHeartbeat)
    const stopListening = onReconnected(() => askAgain(Infinity))
    return () => {
      missing.delete(onHeartbeat)
      stopListening()
    }
  }, [])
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
      await pause(TRY_AGAIN)
    }
  }
}
