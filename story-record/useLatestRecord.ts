import type { ApolloClient } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect } from 'react'
import { AppState } from 'react-native'

import { perClient } from '../foundation/graphql/perClient'
import { layAnew } from '../foundation/graphql/showExpected'
import { noteLoad } from '../foundation/graphql/untilLoaded'
import { pause } from '../foundation/platform/pause'
import { countAbsences } from '../foundation/saving/absences'
import { GET_ADVENTURE, GET_ADVENTURE_DETAILS, GET_SCENARIO } from './useContent'

/** What editors ask for, by the kind of their story. */
const questions = {
  adventure: [GET_ADVENTURE, GET_ADVENTURE_DETAILS],
  scenario: [GET_SCENARIO],
}
export type StoryKind = keyof typeof questions

/**
 * An editor shows what is held of its story. This asks for it anew when the editor opens and whenever the app comes to
 * the front, since others may have changed it elsewhere.
 */
export function useLatestRecord(kind: StoryKind, shortId: string) {
  const client = useApolloClient()
  useEffect(() => {
    if (!shortId) return
    load(client, kind, shortId)
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') load(client, kind, shortId)
    })
    return () => subscription.remove()
  }, [client, kind, shortId])
}

/** What editors are asking for, by the story's short id: how often its writer had been away by then. */
const askingOf = perClient(() => new Map<string, number>())

/** However many editors of a story are open, they ask once. None joins a question that the phone has fallen asleep on. */
function load(client: ApolloClient, kind: StoryKind, shortId: string) {
  const asking = askingOf({ client })
  const earlier = asking.get(shortId)
  const absences = countAbsences()
  if (earlier === absences) return
  asking.set(shortId, absences)
  readAnew(client, kind, shortId, { queryDeduplication: earlier === undefined })
    // The link reports a failure, and what is held still shows.
    .catch(() => {})
    .finally(() => asking.get(shortId) === absences && asking.delete(shortId))
}

/** In milliseconds. People type over the old texts until the new ones show. */
const UNTIL_SHOWN = 100

/** Of each story that was read, by its short id: how often its writer had been away when it was last asked for. */
const readAfter = new Map<string, number>()

/** Gives how often its writer had been away when it was asked for. */
export async function readAnew(client: ApolloClient, kind: StoryKind, shortId: string, context = {}) {
  const absences = countAbsences()
  const variables = { shortId }
  const answers = questions[kind].map((query) =>
    client.query({ query, variables, fetchPolicy: 'network-only', context }),
  )
  // Where one gets lost, the other may still arrive.
  const end = Promise.allSettled(answers)
  noteLoad(shortId, end)
  await end
  // What is expected of a change on its way would hide the story's new texts.
  layAnew(client)
  await Promise.all(answers)
  await pause(UNTIL_SHOWN)
  readAfter.set(shortId, Math.max(absences, readAfter.get(shortId) ?? 0))
  return absences
}

/** Whether what is held of a story may be from before its writer was away. They may have written it anew elsewhere since. */
export const isHeldOld = (shortId: string) => (readAfter.get(shortId) ?? 0) !== countAbsences()
