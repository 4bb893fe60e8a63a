import { ApolloClient, ApolloLink } from '@apollo/client'
import { ApolloProvider } from '@apollo/client/react'
import type { ReactNode } from 'react'
import { defer, from, isObservable, map, NEVER } from 'rxjs'

import { createCache } from './cache'

/** Gives the `data` of an answer, or an observable of what a subscription brings. */
type Answer = (variables: Record<string, unknown>) => object | Promise<object>

/**
 * For tests of a hook or a component: a GraphQL client whose answers are scripted by operation name. What has no
 * script stays unanswered.
 */
export function scriptedClient(answers: Record<string, Answer>) {
  const sent: { name: string; variables: Record<string, unknown> }[] = []
  const answer = new ApolloLink(({ operationName: name = '', variables }) => {
    sent.push({ name, variables })
    if (!answers[name]) return NEVER
    return defer(() => {
      const given = answers[name](variables)
      return isObservable(given) ? given : from(Promise.resolve(given))
    }).pipe(map((data) => ({ data: data as Record<string, unknown> })))
  })
  const client = new ApolloClient({ cache: createCache(), link: answer, devtools: { enabled: false } })

  return {
    client,
    answers,
    sentAs: (name: string) => sent.filter((one) => one.name === name).map(({ variables }) => variables),
    wrapper: ({ children }: { children: ReactNode }) => (
      <ApolloProvider client={client}>{children}</ApolloProvider>
    ),
  }
}
