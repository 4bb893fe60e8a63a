import { gql, isReference } from '@apollo/client'
import type { ApolloClient, ObservableQuery, StoreObject } from '@apollo/client'
import { print } from 'graphql'

import { pause } from '../platform/pause'
import { questionName, removeRecord } from './keepChanges'
import { isLostRequest } from './lostRequests'
import type { Fragment, Operation } from './operations'
import { noteLoad } from './untilLoaded'

/** A record, or all lists that the service gives under one name, such as "recentlyPlayed". */
export type Concern = StoreObject | string

/** In milliseconds. */
const TRY_AGAIN = 10_000
/** How often the service may answer a question with an error. One that starts anew does so for up to a minute. */
const MOST_ERRORS = 6

/** What names a story or a comment. */
const KEY: Fragment<'AskAgainKey'> = gql`
  fragment AskAgainKey on Votable {
    contentType
    publicId
  }
`

/** What people change of stories and comments wherever they show. */
const GET_STANDING: Operation<'AskAgain'> = gql`
  query AskAgain($contentType: String, $publicId: String) {
    comments(contentType: $contentType, publicId: $publicId) {
      id
      ... on Votable {
        userVote
        voteCount
      }
      ... on Searchable {
        published
        unlisted
        deletedAt
        blockedAt
        isSaved
        saveCount
        commentCount
      }
      ... on Adventure {
        userJoined
      }
      ... on Scenario {
        isDisliked
      }
      ... on Comment {
        commentText
        reviewStatus
        deletedAt
      }
    }
  }
`

/**
 * Asks for all that tells of a record or list: only the service knows what has become of it. What is on the screen stays
 * there meanwhile, and what isn't is asked for when it is opened next. Goes on until each question has its answer, and says
 * whether the service has told: not where it had only errors to give, or nothing was there to ask for.
 */
export async function askAgainAbout(client: ApolloClient, concerns: readonly Concern[]) {
  const standings = concerns.flatMap((concern) => standingOf(client, concern) ?? [])
  const errors = new Map<string, number>()
  const answered = new Set<string>()
  const isOver = (name: string) => answered.has(name) || errors.get(name) === MOST_ERRORS
  for (;;) {
    const shown = concerns.flatMap((concern) => shownOf(client, concern))
    const questions = new Map(
      [...standings, ...shown].map((question) => [
        questionName(question.query, question.variables),
        question,
      ]),
    )
    await Promise.all(
      [...questions].map(async ([name, question]) => {
        if (isOver(name)) return
        const answer = ask(client, question)
        const shortId = question.variables?.shortId
        if (shortId) noteLoad(shortId, answer)
        const outcome = await answer
        if (outcome === 'failed') errors.set(name, (errors.get(name) ?? 0) + 1)
        if (outcome === 'answered') answered.add(name)
      }),
    )
    const names = [...questions.keys()]
    if (names.every(isOver)) return names.length > 0 && names.every((name) => answered.has(name))
    await pause(TRY_AGAIN)
  }
}

interface Question extends Pick<ObservableQuery, 'query' | 'variables'> {
  /** As the screen has it that asks. */
  options?: Pick<ObservableQuery['options'], 'context'>
  /** What is gone if the answer is empty. */
  record?: string
}

/**
 * The question for one story or comment alone. The lists in which it stands may be hours old where the service keeps them,
 * and asked for anew they would shrink to their first page.
 */
function standingOf({ cache }: ApolloClient, concern: Concern): Question | undefined {
  const record = typeof concern === 'string' ? undefined : cache.identify(concern)
  // Of another kind of record, nothing is missing either.
  const { contentType, publicId } = (record && cache.readFragment({ fragment: KEY, id: record })) || {}
  return publicId ? { query: GET_STANDING, variables: { contentType, publicId }, record } : undefined
}

const comesInPages = ({ query }: Question) => /\$offset|SearchInput/.test(print(query))

/** The screen's questions that tell of it. Forgets the lists and pages of it that the screen doesn't show. */
function shownOf(client: ApolloClient, concern: Concern) {
  const { cache } = client
  const id = typeof concern === 'string' ? undefined : cache.identify(concern)
  const answers: string[] = []
  cache.modify({
    fields: (held, { fieldName, storeFieldName }) => {
      if (fieldName === concern || (id && isReference(held) && held.__ref === id))
        answers.push(storeFieldName)
      return held
    },
  })
  const readers = answers.flatMap((answer) => {
    const readers = readersOf(client, 'ROOT_QUERY', answer)
    if (readers.length === 0) {
      cache.modify({
        fields: (held, { storeFieldName, DELETE }) => (storeFieldName === answer ? DELETE : held),
      })
    }
    return readers
  })
  return id ? readersOf(client, id).filter((question) => !comesInPages(question)) : readers
}

/** The questions of the screens that show a record, or one field of it. */
function readersOf(client: ApolloClient, id: string, field?: string) {
  const readers: ObservableQuery[] = []
  void client.refetchQueries({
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

async function ask(client: ApolloClient, { query, variables, options, record }: Question) {
  try {
    const { data } = await client.query({
      query,
      variables,
      // Its own way into the cache: a list takes the place of the old one, and a failure shows nowhere.
      fetchPolicy: 'no-cache',
      // An earlier question may have been answered before the change.
      context: { ...options?.context, queryDeduplication: false },
    })
    if (data) client.writeQuery({ query, variables, data, overwrite: true })
    if (record && !Object.values(data ?? {})[0]) removeRecord(client.cache, record)
    return 'answered'
  } catch (error) {
    return isLostRequest(error) ? 'lost' : 'failed'
  }
}
