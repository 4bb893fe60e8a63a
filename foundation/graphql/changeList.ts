import type { ApolloCache, ApolloLink, OperationVariables, TypedDocumentNode } from '@apollo/client'
import { canonicalStringify } from '@apollo/client/utilities'
import { getOperationAST, OperationTypeNode } from 'graphql'
import type { DocumentNode } from 'graphql'
import { defer, finalize, map } from 'rxjs'
import type { MonoTypeOperatorFunction } from 'rxjs'

import { perClient } from './perClient'

/** A question on its way, and what was changed since it left. */
interface Asked {
  name: string
  changes: ((answer: object) => object)[]
}

const askedOf = perClient(() => new Set<Asked>())

const nameOf = (query: DocumentNode, variables: OperationVariables = {}) =>
  `${getOperationAST(query)?.name?.value} ${canonicalStringify(variables)}`

interface Question<Data, Variables> {
  query: TypedDocumentNode<Data, Variables>
  variables: Variables
}

/**
 * Changes a list that the cache holds. Answers to the same question that are still on their way may not know of it yet, so
 * it is made on them, too: it has to come to the same where the service has made it already.
 */
export function changeList<Data extends object, Variables extends OperationVariables>(
  cache: ApolloCache,
  { query, variables }: Question<Data, Variables>,
  change: (answer: Data) => Data | null | undefined,
) {
  cache.updateQuery<Data, OperationVariables>({ query, variables }, (held) => held && change(held as Data))
  const name = nameOf(query, variables)
  for (const asked of askedOf({ client: { cache } })) {
    if (asked.name === name) asked.changes.push((answer) => change(answer as Data) ?? answer)
  }
}

/**
 * Makes on an answer what `changeList` has changed since it was asked for. Whatever was asked before it in the same words
 * and comes later gives way to it.
 */
export function makeListChanges({
  client,
  query,
  variables,
  operationType,
}: ApolloLink.Operation): MonoTypeOperatorFunction<ApolloLink.Result> {
  if (operationType !== OperationTypeNode.QUERY) return (answers) => answers
  return (answers) =>
    defer(() => {
      const all = askedOf({ client })
      const asked: Asked = { name: nameOf(query, variables), changes: [] }
      all.add(asked)
      return answers.pipe(
        map((result) => {
          if (!result.data) return result
          const data = asked.changes.reduce<object>((answer, change) => change(answer), result.data)
          for (const earlier of all) {
            if (earlier === asked) break
            if (earlier.name === asked.name) earlier.changes = [() => data]
          }
          return { ...result, data }
        }),
        finalize(() => all.delete(asked)),
      )
    })
}
