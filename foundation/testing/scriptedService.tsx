import { ApolloClient, ApolloLink } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { ApolloProvider } from '@apollo/client/react'
import { act } from '@testing-library/react-native'
import { GraphQLError } from 'graphql'
import type { ReactNode } from 'react'
import { catchError, defer, from, isObservable, mergeMap, of, Subject } from 'rxjs'
import type { Observable } from 'rxjs'

import { createCache } from '../graphql/cache'
import { keepChanges } from '../graphql/keepChanges'
import { keepOrder } from '../graphql/keepOrder'
import type { Operations } from '../graphql/operations'
import { checkRequest, completeAnswer } from './serviceSchema'

type Variables = Record<string, unknown>

/**
 * Gives the facts that matter, or an observable of what a subscription brings. What it throws is a lost request,
 * a GraphQLError the service's own error.
 */
export type Answer<Asked = Variables> = (variables: Asked) => object | Promise<object>

export type VariablesOf<Document> = Document extends TypedDocumentNode<unknown, infer Asked> ? Asked : never

/** By operation name. */
export type Answers = { [Name in keyof Operations]?: Answer<VariablesOf<Operations[Name]>> }

const usualAnswers: Record<string, Answer> = { Reach: () => ({}) }

/**
 * For tests: a client of a service whose answers are scripted. They go through the real schema, which fills in
 * what they leave out. What has no script waits until the test calls `answer`.
 */
export function scriptedService(answers: Answers = {}) {
  const sent: { name: string; variables: Variables }[] = []
  const waiting: { name: string; isLive: boolean; later: Subject<object> }[] = []

  function ask({ operationName: name = '', operationType, variables }: ApolloLink.Operation) {
    sent.push({ name, variables })
    const script = (answers[name as keyof Answers] ?? usualAnswers[name]) as Answer | undefined
    if (script) {
      return defer(() => {
        const given = script(variables)
        return isObservable(given) ? (given as Observable<object>) : from(Promise.resolve(given))
      })
    }
    const later = new Subject<object>()
    waiting.push({ name, isLive: operationType === 'subscription', later })
    return later
  }

  const service = new ApolloLink((operation) => {
    checkRequest(operation)
    return ask(operation).pipe(
      // A moment later, so that a screen is drawn while it waits.
      mergeMap(async (facts) => ({ data: await completeAnswer(operation, facts) })),
      catchError((error) => {
        if (error instanceof GraphQLError) return of({ errors: [error.toJSON()] })
        throw error
      }),
    )
  })
  const client = new ApolloClient({
    cache: createCache(),
    link: ApolloLink.from([keepOrder, keepChanges, service]),
    devtools: { enabled: false },
  })

  return {
    client,
    /** May change on the way. */
    answers,
    /** The variables of each request of that name. */
    sent: (name: string) => sent.filter((one) => one.name === name).map(({ variables }) => variables),
    /** The names of the events that were reported. */
    events: () =>
      sent.flatMap(({ name, variables: { input } }) =>
        name === 'EventHookSendEventNative' ? [(input as { eventName: string }).eventName] : [],
      ),
    /** Answers the requests of that name that still wait, or tells those who subscribed to it. */
    answer: (name: string, given: object | Error) =>
      act(async () => {
        const asked = waiting.filter((one) => one.name === name && one.later.observed)
        if (asked.length === 0) throw new Error(`Nobody waits for ${name}.`)
        for (const { isLive, later } of asked) {
          if (given instanceof Error) later.error(given)
          else later.next(given)
          if (!isLive) later.complete()
        }
      }),
    wrapper: ({ children }: { children: ReactNode }) => (
      <ApolloProvider client={client}>{children}</ApolloProvider>
    ),
  }
}
