import { gql } from '@apollo/client'
import { CombinedGraphQLErrors } from '@apollo/client/errors'
import { useQuery } from '@apollo/client/react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

import type { Operation } from '../../../foundation/graphql/operations'
import { useEvents } from '../../../foundation/telemetry/useEvents'
import { withoutNulls, type ContextMemory } from '../../../play-host/gameplay/contextRecord'
import { useContextRecord } from '../record/useContextRecord'
import { changeMemories } from '../tokens/useMemoryChanges'
import { fuseMemories, withoutDeleted, type RecentMemory } from './fuseMemories'

const RECENT_MEMORIES: Operation<'recentMemories'> = gql`
  query recentMemories($shortId: String) {
    recentMemories(shortId: $shortId)
  }
`

/** Leaves time to read why there is nothing to show. */
const TIME_TO_READ = 1500

/** The memories behind the latest action, newest first, as the service has them by now. */
export function useMemories(shortId: string, leave: () => void) {
  const { sendUserEvent } = useEvents()
  const record = useContextRecord()
  const result = useQuery(RECENT_MEMORIES, { variables: { shortId }, fetchPolicy: 'no-cache' })
  const { error, refetch } = result
  const data = result.data ?? result.previousData

  const answer = useRef(data)
  const dropDeleted = useEffectEvent(() => {
    const answers = { earlier: recentIn(answer.current), latest: recentIn(data) }
    const memories = record?.memories ?? []
    const left = withoutDeleted(memories, answers)
    if (left.length < memories.length) changeMemories(() => left)
    answer.current = data
  })
  useEffect(() => dropDeleted(), [data])

  const askedFor = useRef(record)
  const [answeredFor, setAnsweredFor] = useState(record)
  useEffect(() => {
    if (askedFor.current === record) return
    askedFor.current = record
    refetch().then(
      () => setAnsweredFor(record),
      // What the record and the answer before it tell still holds.
      () => {},
    )
  }, [record, refetch])

  const isThere = data !== undefined
  const tellViewed = useEffectEvent(() =>
    sendUserEvent({ eventName: 'memories_viewed', metadata: { shortId } }),
  )
  useEffect(() => {
    if (isThere) tellViewed()
  }, [isThere])

  const failure = !isThere && error ? reasonOf(error) : undefined
  const leaveNow = useEffectEvent(leave)
  useEffect(() => {
    if (!failure) return
    const timer = setTimeout(leaveNow, TIME_TO_READ)
    return () => clearTimeout(timer)
  }, [failure])

  if (!isThere) return { failure }
  const memories = record?.memories ?? []
  const fused = fuseMemories(memories, recentIn(data))
  // What was edited since then knows better than the answer.
  const isAnswered = (memory: ContextMemory) => answeredFor?.memories?.includes(memory)
  return { memories: memories.map((memory, i) => (isAnswered(memory) ? fused[i] : memory)).reverse() }
}

const recentIn = (data?: { recentMemories?: unknown }) =>
  withoutNulls((data?.recentMemories ?? []) as RecentMemory[])

/** The service wraps some errors in others. */
function reasonOf(error: Error) {
  const wrapped = CombinedGraphQLErrors.is(error) && error.errors[0]?.extensions?.originalError
  return (wrapped as Partial<Error> | undefined)?.message ?? error.message
}
