import { useApolloClient } from '@apollo/client/react'
import { useEffect, useEffectEvent, useState } from 'react'
import { defer, Observable, race, retry, timer } from 'rxjs'

import { timeLimits } from '../../foundation/graphql/lostRequests'
import { onReconnected } from '../../foundation/graphql/reconnection'
import { noteLostLook } from '../../foundation/saving/autosave'
import { readAnew } from '../../story-record/useLatestRecord'
import type { StoryKind } from '../../story-record/useLatestRecord'

const reconnection = new Observable<void>((listener) => onReconnected(() => listener.next()))

/**
 * Reads a story, such as "scenario inn", until there is an answer: what is held of it may be from before its writer was away.
 * Gives how often they had been away when it was asked for. `keys` are of the savers that wait for it.
 */
export function useReadAnew(story: string, keys: readonly string[]) {
  const client = useApolloClient()
  const [absences, setAbsences] = useState<number>()
  const noteLoss = useEffectEvent((askedAt: number) => noteLostLook(keys, askedAt))
  useEffect(() => {
    const [kind, shortId] = story.split(' ') as [StoryKind, string]
    let askedAt = 0
    let timeLimit = 0

    const reading = defer(() => {
      askedAt = Date.now()
      // A phone that wakes up may ask into a dead connection. But a long story takes its time on a bad one.
      timeLimit += timeLimits.typing
      // The same may have been asked before the phone fell asleep.
      return readAnew(client, kind, shortId, { timeLimit, queryDeduplication: false })
    }).pipe(retry({ delay: () => race(timer(noteLoss(askedAt)), reconnection) }))

    const subscription = reading.subscribe(setAbsences)
    return () => subscription.unsubscribe()
  }, [client, story])
  return absences
}
