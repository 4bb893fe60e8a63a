import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type { UpdateUserMutation, UpdateUserMutationVariables } from '../../foundation/graphql/operations'

/** The answer's user goes into the cache, and with it whether to ask for a review again. */
const UPDATE_USER: TypedDocumentNode<UpdateUserMutation, UpdateUserMutationVariables> = gql`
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

/** The GraphQL link has reported the failure, and the person has more important things to do. */
const ignoreFailure = () => {}

export function useUpdateUser() {
  const client = useApolloClient()
  return {
    updateUser: (options: { variables: UpdateUserMutationVariables }) =>
      client.mutate({ mutation: UPDATE_USER, ...options }).catch(ignoreFailure),
  }
}
