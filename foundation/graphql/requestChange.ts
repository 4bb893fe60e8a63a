import type { ApolloCache, ApolloClient, OperationVariables, TypedDocumentNode } from '@apollo/client'

import type { ChangedEntries } from './keepChanges'
import { isLostRequest } from './lostRequests'
import { layAnew, showExpected } from './showExpected'

/** How the service answers every change. */
export interface Answered {
  success: boolean
  message: string | null
}

/** What became of a change. `message` is the service's own, or tells why there is no answer. */
export type Outcome<Answer = Answered> =
  | { outcome: 'accepted' | 'refused'; answer: Answer; message: string }
  /** Answered with an error, or not at all: then nobody here knows whether the service has made the change. */
  | { outcome: 'failed' | 'lost'; answer?: undefined; message: string }

export interface Expectation<Data, Answer> {
  /** The answer to count on. It shows at once, and goes back unless the service accepts. */
  expected?: Data
  /** What else changes in the cache, with the expected answer and with the service's. */
  update?: (cache: ApolloCache, answer: Answer) => void
  /** One of `timeLimits`, after which the request is called off and counts as lost. */
  timeLimit?: number
  /** It reaches the service after all earlier changes with this name. */
  queue?: string
  /** Of a value that the service only takes whole, by the name of its field: the entries that were changed. */
  changedEntries?: ChangedEntries
  /** Whether it is too late to send it, or to repeat it. Then it counts as lost. */
  isOutdated?: () => boolean
  /** For variables or an answer that are too much for the cache. */
  fetchPolicy?: 'no-cache'
}

/** Variables that are to be those of the moment when the change leaves come as a function. They take a `queue`. */
export type Sent<Variables> = Variables | (() => Promise<Variables>)

/** Asks the service for a change and waits for what becomes of it. Components do so by `useServiceChange`. */
export async function requestChange<
  Data extends Record<string, Answered>,
  Variables extends OperationVariables,
  Answer extends Answered = Data[keyof Data],
>(
  client: ApolloClient,
  mutation: TypedDocumentNode<Data, Variables>,
  variables: Sent<Variables>,
  { expected, update, fetchPolicy, ...context }: Expectation<Data, Answer> = {},
): Promise<Outcome<Answer>> {
  const answerIn = (data?: Data | null) => Object.values(data ?? {})[0] as Answer | undefined
  const make = (cache: ApolloCache, answer?: Answer) => {
    if (answer?.success) update?.(cache, answer)
  }
  const hideExpected =
    expected &&
    showExpected(client, (cache) => {
      cache.writeQuery({ id: 'ROOT_MUTATION', query: mutation, data: expected })
      make(cache, answerIn(expected))
    })
  try {
    const { data } = await client.mutate<Data, OperationVariables>({
      mutation,
      ...(typeof variables === 'function'
        ? { context: { ...context, latest: variables } }
        : { variables, context }),
      fetchPolicy,
      update: (cache, { data }) => make(cache, answerIn(data)),
    })
    const answer = answerIn(data)
    if (!answer) return { outcome: 'failed', message: '' }
    return { outcome: answer.success ? 'accepted' : 'refused', answer, message: answer.message ?? '' }
  } catch (error) {
    return { outcome: isLostRequest(error) ? 'lost' : 'failed', message: (error as Error).message }
  } finally {
    if (hideExpected) hideExpected()
    else layAnew(client)
  }
}
