import { ApolloLink } from '@apollo/client'
import type { ApolloClient, OperationVariables } from '@apollo/client'
import { AppState } from 'react-native'
import { concat, defer, EMPTY, finalize, from, mergeMap, ReplaySubject } from 'rxjs'

import { perClient } from './perClient'

/** What a change that is one of several brings along in its context. */
export interface Turn {
  /** It reaches the service after all earlier changes with this name. */
  queue?: string
  /** Its variables, as they are when its turn comes. May throw `CalledOff`. */
  latest?: () => Promise<OperationVariables>
}

/** By queue, the end of the last change in it. */
const queuesOf = perClient(() => new Map<string, ReplaySubject<never>>())

/** Whether an answer is still to come to any change in a queue. */
export const isQueueing = (client: ApolloClient) => queuesOf({ client }).size > 0

/**
 * Changes of the same `queue` reach the service one after another, as they were made, however often each of them is
 * repeated. The first goes at once. It goes before the link that keeps the time limit, which ends every wait.
 */
export const keepOrder = new ApolloLink((operation, forward) => {
  const { queue, latest } = operation.getContext() as Turn
  if (!queue) return forward(operation)

  const queues = queuesOf(operation)
  const ahead = queues.get(queue) ?? EMPTY
  const end = new ReplaySubject<never>()
  queues.set(queue, end)
  const send = defer(() => {
    if (!latest) return forward(operation)
    return from(latest()).pipe(mergeMap((variables) => forward(Object.assign(operation, { variables }))))
  })
  return concat(ahead, send).pipe(
    finalize(() => {
      if (queues.get(queue) === end) queues.delete(queue)
      const goOn = () => end.complete()
      // The next one is made once everybody has heard of this one, and what was expected of it has gone. But Android
      // runs no timers while another app is in front, and may end this one.
      if (AppState.currentState === 'background') void Promise.resolve().then(goOn)
      else setTimeout(goOn)
    }),
  )
})
