import { isReference } from '@apollo/client'
import type { ApolloClient, ObservableQuery, StoreObject } from '@apollo/client'

import { isLost, timeLimits } from './lostRequests'

/** A record, or all lists that the service gives under one name, such as "recentlyPlayed". */
export type Concern = StoreObject | string

/** In milliseconds. */
const TRY_AGAIN = 10_000

/**
 * Asks for all that tells of a record or list: only the service knows what has become of it. What is on the screen stays
 * there meanwhile, and what isn't is asked for when it is opened next. Goes on until there is an answer.
 */
export async function askAgainAbout(client: ApolloClient, concerns: readonly Concern[]) {
  while (!(await areAnswered(client, questionsAbout(client, concerns)))) {
    await new Promise((resolve) => setTimeout(resolve, TRY_AGAIN))
  }
}

/** What the screen shows of these. Forgets the lists and pages of them that it doesn't show. */
function questionsAbout(client: ApolloClient, concerns: readonly Concern[]) {
  const questions = new Set<ObservableQuery>()
  const { cache } = client

  for (const concern of concerns) {
    const id = typeof concern === 'string' ? undefined : cache.identify(concern)
    if (id) for (const question of readersOf(client, id)) questions.add(question)

    const leadsThere = (held: unknown) => [held].flat().some((one) => isReference(one) && one.__ref === id)
    const answers: string[] = []
    cache.modify({
      fields: (held, { fieldName, storeFieldName }) => {
        if (fieldName === concern || (id && leadsThere(held))) answers.push(storeFieldName)
        return held
      },
    })
    for (const answer of answers) {
      const readers = readersOf(client, 'ROOT_QUERY', answer)
      for (const question of readers) questions.add(question)
      if (readers.length === 0) {
        cache.modify({
          fields: (held, { storeFieldName, DELETE }) => (storeFieldName === answer ? DELETE : held),
        })
      }
    }
  }
  return [...questions]
}

/** The questions of the screens that show a record, or one field of it. */
function readersOf(client: ApolloClient, id: string, field?: string) {
  const readers: ObservableQuery[] = []
  client.refetchQueries({
    updateCache: (cache) =>
      cache.modify({
        id,
        fields: (held, { storeFieldName, INVALIDATE }) =>
          !field || storeFieldName === field ? INVALIDATE : held,
      }),
    onQueryUpdated(question) {
      readers.push(question)
      return false
    },
  })
  return readers
}

async function areAnswered(client: ApolloClient, questions: readonly ObservableQuery[]) {
  const answered = await Promise.all(
    questions.map(async ({ query, variables }) => {
      try {
        const { data } = await client.query({
          query,
          variables,
          // Its own way into the cache: a list takes the place of the old one, and a failure shows nowhere.
          fetchPolicy: 'no-cache',
          // An earlier question may have been answered before the change.
          context: { queryDeduplication: false, timeLimit: timeLimits.typing },
        })
        if (data) client.writeQuery({ query, variables, data, overwrite: true })
        return true
      } catch (error) {
        return !isLost(error as Error)
      }
    }),
  )
  return answered.every(Boolean)
}
