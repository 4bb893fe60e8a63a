import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import { requestChange } from '../../foundation/graphql/requestChange'
import type { Operation, UpdateUserMutationVariables } from '../../foundation/graphql/operations'

/** The answer's user goes into the cache, and with it whether to ask for a review again. */
const UPDATE_USER: Operation<'UpdateUser'> = gql`
  mutation UpdateUser($input: UserInput) {
    updateUser(input: $input) {
      success
      message
      user {
        id
        shouldPromptReview
      }
    }
  }
`

/** Tells nothing of a failure: the GraphQL link has reported it, and the person has more important things to do. */
export function useUpdateUser() {
  const client = useApolloClient()
  return {
    updateUser: ({ variables }: { variables: UpdateUserMutationVariables }) =>
      requestChange(client, UPDATE_USER, variables),
  }
}
