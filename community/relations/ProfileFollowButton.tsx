import { gql } from '@apollo/client'

import type {
  Fragment,
  Operation,
  ProfileFollowButtonUserFragment,
} from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { BusyButton } from '../../kit'

const FOLLOW: Operation<'ProfileFollowButtonFollow'> = gql`
  mutation ProfileFollowButtonFollow($targetUserId: String) {
    followUser(targetUserId: $targetUserId) {
      success
      message
      targetUser {
        id
        isFollowedByCurrentUser
      }
    }
  }
`

const UNFOLLOW: Operation<'ProfileFollowButtonUnfollow'> = gql`
  mutation ProfileFollowButtonUnfollow($targetUserId: String) {
    unfollowUser(targetUserId: $targetUserId) {
      success
      message
      targetUser {
        id
        isFollowedByCurrentUser
      }
    }
  }
`

const followed = (id: string, isFollowedByCurrentUser: boolean) => ({
  success: true,
  message: '',
  targetUser: { __typename: 'User' as const, id, isFollowedByCurrentUser },
})

/** Follows somebody, or stops it. Nothing on one's own profile. */
export function ProfileFollowButton({ user }: { user?: ProfileFollowButtonUserFragment | null }) {
  const [follow, isFollowing] = useServiceChange(FOLLOW, user?.id)
  const [unfollow, isUnfollowing] = useServiceChange(UNFOLLOW, user?.id)
  if (!user || user.isCurrentUser) return null
  const { id } = user

  const button = {
    icon: 'user_follow',
    isBusy: isFollowing || isUnfollowing,
  } as const
  return user.isFollowedByCurrentUser ? (
    <BusyButton
      {...button}
      label="Unfollow"
      theme="coreA1"
      onPress={() =>
        void unfollow(
          { targetUserId: id },
          {
            expected: { unfollowUser: { __typename: 'UnfollowUserResponse', ...followed(id, false) } },
            failure: 'Error unfollowing',
          },
        )
      }
    />
  ) : (
    <BusyButton
      {...button}
      label="Follow"
      theme="primary"
      onPress={() =>
        void follow(
          { targetUserId: id },
          {
            expected: { followUser: { __typename: 'FollowUserResponse', ...followed(id, true) } },
            failure: 'Error following',
          },
        )
      }
    />
  )
}

const user: Fragment<'ProfileFollowButtonUser'> = gql`
  fragment ProfileFollowButtonUser on User {
    id
    isCurrentUser
    isFollowedByCurrentUser
  }
`
ProfileFollowButton.fragments = { user }
