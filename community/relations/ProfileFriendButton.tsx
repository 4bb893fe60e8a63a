import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type { Fragment, ProfileFriendButtonUserFragment } from '../../foundation/graphql/operations'
import { useModalState } from '../../foundation/modals/useModalState'
import { useUser } from '../../foundation/user/useUser'
import { BusyButton } from '../../kit'
import { forgetFriendLists, nextFriendStep, useFriendship } from './friendship'

const looks = {
  add: { label: 'Add Friend', icon: 'add_user' },
  cancel: { label: 'Cancel Request', icon: 'add_user' },
  confirm: { label: 'Confirm Request', icon: 'add_user' },
  unfriend: { label: 'Remove Friend', icon: 'remove_user' },
}

/** The next step of a friendship. Nothing on one's own profile. */
export function ProfileFriendButton({ user }: { user?: ProfileFriendButtonUserFragment | null }) {
  const client = useApolloClient()
  const { user: currentUser } = useUser()
  const { openDialog } = useModalState()
  const { isChanging, ...steps } = useFriendship(user?.id)
  if (!user || user.isCurrentUser) return null
  const step = nextFriendStep(user)

  async function unfriend() {
    const { outcome, settled } = await steps.unfriend()
    await settled
    if (outcome !== 'refused') forgetFriendLists(client, [user?.id, currentUser?.id])
  }

  const askFirst = () =>
    openDialog({
      title: 'Unfriend',
      description: `Are you sure you want to unfriend ${user.username ?? ''}?`,
      acceptButtonText: 'Unfriend',
      onAccept: () => void unfriend(),
    })

  return (
    <BusyButton
      {...looks[step]}
      theme="coreA1"
      isBusy={isChanging}
      onPress={step === 'unfriend' ? askFirst : () => void steps[step]()}
    />
  )
}

const user: Fragment<'ProfileFriendButtonUser'> = gql`
  fragment ProfileFriendButtonUser on User {
    id
    username
    isCurrentUser
    isFriendedCurrentUser
    isFriendedByCurrentUser
  }
`
ProfileFriendButton.fragments = { user }
