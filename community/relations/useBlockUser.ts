import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type {
  BlockUserModalBlockUserMutation,
  BlockUserModalBlockUserMutationVariables,
  Fragment,
} from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useUser } from '../../foundation/user/useUser'

/** Both dialogs that block somebody send one and the same change, each under a name of its own. */
type BlockUser = TypedDocumentNode<BlockUserModalBlockUserMutation, BlockUserModalBlockUserMutationVariables>

const BLOCKED: Fragment<'UseBlockUserBlocked'> = gql`
  fragment UseBlockUserBlocked on User {
    isBlockedByCurrentUser
  }
`

/** Blocks somebody. Once that is answered, `isBlocked` waits until somebody knows whether it was done. */
export function useBlockUser(mutation: BlockUser, id: string) {
  const { refetch } = useUser()
  const { cache } = useApolloClient()
  const [block] = useServiceChange(mutation, id)
  const user = { __typename: 'User', id } as const

  return async function blockUser() {
    const { outcome, settled } = await block(
      { targetUserId: id },
      { refusal: 'Unable to block user', failure: 'Error blocking user', concerns: [user] },
    )
    if (outcome === 'accepted') void refetch()
    const isBlocked = () => cache.readFragment({ fragment: BLOCKED, from: user })?.isBlockedByCurrentUser
    return { isBlocked: settled?.then(isBlocked) }
  }
}
