import { useApolloClient } from '@apollo/client/react'
import { useEffect, useState } from 'react'
import { defer, finalize, race, retry, Subject, timer } from 'rxjs'

import { timeLimits } from '../../foundation/graphql/lostRequests'
import { layAnew } from '../../foundation/graphql/showExpected'
import { countAbsences } from '../../foundation/saving/absences'
import { forgetLoss, noteLoss } from '../../foundation/saving/losses'
import { readAnew } from '../../story-record/useLatestRecord'
import type { StoryKind } from '../../story-record/useLatestRecord'

/**
 * Asks what the service has of a story, such as "scenario inn", until there is an answer: what is held of it may be from before
 * its writer was away. Gives how often they had been by then.
 */
export function useReadAfter(story: string) {
  const client = useApolloClient()
  const [readAfter, setReadAfter] = useState<number>()
  useEffect(() => {
    const [kind, shortId] = story.split(' ') as [StoryKind, string]
    const reconnected = new Subject<void>()
    const reader = { send: () => reconnected.next() }
    let askedAt = 0
    let absences = 0
    let timeLimit = 0

    const reading = defer(() => {
      askedAt = Date.now()
      // A browser goes on asking in a tab that nobody sees.
      absences = countAbsences()
      // A phone that wakes up may ask into a dead connection. But a long story takes its time on a bad one.
      timeLimit += timeLimits.typing
      // The same may have been asked before the phone fell asleep.
      return readAnew(client, kind, shortId, { timeLimit, queryDeduplication: false })
    }).pipe(
      retry({ delay: () => race(timer(noteLoss(reader, askedAt)), reconnected) }),
      finalize(() => forgetLoss(reader)),
    )
    const subscription = reading.subscribe(() => {
      // What is expected of a change on its way would hide the story's new texts.
      layAnew(client)
      setReadAfter(absences)
    })
    return () => subscription.unsubscribe()
  }, [client, story])
  return readAfter
}
