import { gql } from '@apollo/client'

import type { Operation, ProfileOptionsMenuUserFragment } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Button, Heading, Modal, TitledModal, useToastController } from '../../kit'
import { usernameOf } from '../profile/usernameOf'

const UNBLOCK: Operation<'ProfileBlockedModalUnblockUser'> = gql`
  mutation ProfileBlockedModalUnblockUser($targetUserId: String) {
    unblockUser(targetUserId: $targetUserId) {
      success
      message
      targetUser {
        id
        isBlockedByCurrentUser
      }
    }
  }
`

interface ProfileBlockedModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  user: ProfileOptionsMenuUserFragment
  /** Runs once the block is gone. */
  refetch: () => unknown
}

/** Stands in the way to somebody whom the user has blocked. */
export function ProfileBlockedModal({ open, setOpen, user, refetch }: ProfileBlockedModalProps) {
  const toast = useToastController()
  const { sendUserEvent } = useEvents()
  const [unblock] = useServiceChange(UNBLOCK, user.id)
  const title = usernameOf(user)

  async function unblockUser() {
    setOpen(false)
    const { outcome } = await unblock(
      { targetUserId: user.id },
      {
        failure: 'Error unblocking user',
        concerns: [user],
        tell: (text) => toast.show(text, { customData: { type: 'error' } }),
      },
    )
    if (outcome !== 'accepted') return
    sendUserEvent({ eventName: 'user_unblocked', metadata: { userId: user.id } })
    refetch()
  }

  return (
    <TitledModal title={`${title} blocked`} open={open} setOpen={setOpen}>
      <Modal.Content>
        <Heading small>{`Would you like to unblock ${title}?`}</Heading>
      </Modal.Content>
      <Modal.Footer>
        <Button flex={1} onPress={() => setOpen(false)}>
          <Button.Text>CANCEL</Button.Text>
        </Button>
        <Button flex={1} theme="primary" onPress={() => void unblockUser()}>
          <Button.Text>UNBLOCK</Button.Text>
        </Button>
      </Modal.Footer>
    </TitledModal>
  )
}
