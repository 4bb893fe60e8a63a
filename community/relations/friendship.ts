import { gql } from '@apollo/client'
import type { ApolloClient } from '@apollo/client'

import type { Operation, ProfileFriendButtonUserFragment } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'

const ADD: Operation<'ProfileFriendButtonAddFriend'> = gql`
  mutation ProfileFriendButtonAddFriend($targetUserId: String) {
    addFriendRequest(targetUserId: $targetUserId) {
      success
      message
      user {
        id
        isFriendedCurrentUser
        isFriendedByCurrentUser
      }
    }
  }
`

const CANCEL: Operation<'ProfileFriendButtonCancelRequest'> = gql`
  mutation ProfileFriendButtonCancelRequest($targetUserId: String) {
    cancelFriendRequest(targetUserId: $targetUserId) {
      success
      message
      user {
        id
        isFriendedCurrentUser
        isFriendedByCurrentUser
      }
    }
  }
`

const CONFIRM: Operation<'ProfileFriendButtonConfirmRequest'> = gql`
  mutation ProfileFriendButtonConfirmRequest($sourceUserId: String) {
    confirmFriendRequest(sourceUserId: $sourceUserId) {
      success
      message
      user {
        id
        isFriendedCurrentUser
        isFriendedByCurrentUser
      }
    }
  }
`

const UNFRIEND: Operation<'ProfileFriendButtonUnfriend'> = gql`
  mutation ProfileFriendButtonUnfriend($targetUserId: String) {
    unfriendUser(targetUserId: $targetUserId) {
      success
      message
      user {
        id
        isFriendedCurrentUser
        isFriendedByCurrentUser
      }
    }
  }
`

type Friend = Pick<ProfileFriendButtonUserFragment, 'isFriendedCurrentUser' | 'isFriendedByCurrentUser'>

/** What somebody can do about their friendship with another person next. */
export function nextFriendStep({ isFriendedCurrentUser, isFriendedByCurrentUser }: Friend) {
  if (isFriendedCurrentUser) return isFriendedByCurrentUser ? 'unfriend' : 'confirm'
  return isFriendedByCurrentUser ? 'cancel' : 'add'
}

/** The four steps between nothing and friendship. Each shows at once and goes back unless the service agrees. */
export function useFriendship(id = '') {
  const [add, isAdding] = useServiceChange(ADD, id)
  const [cancel, isCancelling] = useServiceChange(CANCEL, id)
  const [confirm, isConfirming] = useServiceChange(CONFIRM, id)
  const [unfriend, isUnfriending] = useServiceChange(UNFRIEND, id)

  const answer = (message: string, theirs: boolean, mine: boolean) => ({
    success: true,
    message,
    user: {
      __typename: 'User' as const,
      id,
      isFriendedCurrentUser: theirs,
      isFriendedByCurrentUser: mine,
    },
  })

  return {
    isChanging: isAdding || isCancelling || isConfirming || isUnfriending,
    add: () =>
      add(
        { targetUserId: id },
        {
          expected: {
            addFriendRequest: {
              __typename: 'AddFriendRequestResponse',
              ...answer('Successfully added friend', false, true),
            },
          },
          failure: 'Error adding friend',
        },
      ),
    cancel: () =>
      cancel(
        { targetUserId: id },
        {
          expected: {
            cancelFriendRequest: {
              __typename: 'CancelFriendRequestResponse',
              ...answer('Successfully cancelled friend request', false, false),
            },
          },
          failure: 'Error cancelling request',
        },
      ),
    confirm: () =>
      confirm(
        { sourceUserId: id },
        {
          expected: {
            confirmFriendRequest: {
              __typename: 'ConfirmFriendRequestResponse',
              ...answer('Successfully confirmed friend request', true, true),
            },
          },
          failure: 'Error confirming request',
        },
      ),
    unfriend: () =>
      unfriend(
        { targetUserId: id },
        {
          expected: {
            unfriendUser: {
              __typename: 'UnfriendUserResponse',
              ...answer('Successfully unfriended user', false, false),
            },
          },
          failure: 'Error removing friend',
        },
      ),
  }
}

/** Forgets every stored page of these people's friends: who next looks at one asks the service. */
export function forgetFriendLists({ cache }: ApolloClient, ids: (string | undefined)[]) {
  for (const id of ids) {
    if (id) cache.evict({ id: cache.identify({ __typename: 'User', id }), fieldName: 'friends' })
  }
  cache.gc()
}
