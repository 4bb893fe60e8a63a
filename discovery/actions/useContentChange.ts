import type { ApolloCache, OperationVariables, TypedDocumentNode } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import { useToastController } from '../../kit'

interface Outcome {
  success: boolean
  message: string | null
}

interface ContentChange<Field extends string, Answer extends Outcome, Variables extends OperationVariables> {
  mutation: TypedDocumentNode<Record<Field, Answer>, Variables>
  variables: Variables
  /** Shows at once, and goes back unless the service agrees. */
  expected?: Record<Field, Answer>
  /** What else changes in the cache, with the expected answer and with the service's. */
  update?: (cache: ApolloCache, answer: Answer) => void
  /** What to tell when the service says no, and when it can't be asked. */
  refusal: (message: string) => string
  failure: (message: string) => string
}

/** Asks the service to change a story. Gives its answer when it did, and tells the person when it didn't. */
export function useContentChange() {
  const client = useApolloClient()
  const toast = useToastController()

  return async function change<
    Field extends string,
    Answer extends Outcome,
    Variables extends OperationVariables,
  >({
    mutation,
    variables,
    expected,
    update,
    refusal,
    failure,
  }: ContentChange<Field, Answer, Variables>): Promise<Answer | null> {
    const answerIn = (data: Record<Field, Answer>) => Object.values<Answer>(data)[0]
    try {
      const { data } = await client.mutate<Record<Field, Answer>, Variables>({
        mutation,
        variables,
        optimisticResponse: expected,
        update: (cache, { data }) => {
          if (data && answerIn(data).success) update?.(cache, answerIn(data))
        },
      })
      const answer = data && answerIn(data)
      if (answer?.success) return answer
      toast.show(refusal(answer?.message ?? ''), { customData: { type: 'warning' } })
    } catch (error) {
      toast.show(failure((error as Error).message), { customData: { type: 'error' } })
    }
    return null
  }
}
