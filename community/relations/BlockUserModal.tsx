import { gql } from '@apollo/client'

import type { BlockUserModalUserFragment, Fragment, Operation } from '../../foundation/graphql/operations'
import { Button, Heading, Modal, TitledModal } from '../../kit'
import { usernameOf } from '../profile/usernameOf'
import { useBlockUser } from './useBlockUser'
import { useLeaveIfShown } from './useLeaveIfShown'

const BLOCK: Operation<'BlockUserModalBlockUser'> = gql`
  mutation BlockUserModalBlockUser($targetUserId: String) {
    blockUser(targetUserId: $targetUserId) {
      success
      message
      targetUser {
        id
        isBlockedByCurrentUser
      }
    }
  }
`

interface BlockUserModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  user: BlockUserModalUserFragment
}

/** Asks before it blocks somebody, and then leaves their profile. */
export function BlockUserModal({ open, setOpen, user }: BlockUserModalProps) {
  const block = useBlockUser(BLOCK, user.id)
  const leaveProfile = useLeaveIfShown()
  const title = usernameOf(user)

  async function blockUser() {
    setOpen(false)
    const { isBlocked } = await block()
    if (await isBlocked) leaveProfile()
  }

  return (
    <TitledModal title={`Block ${title}`} open={open} setOpen={setOpen}>
      <Modal.Content>
        <Heading small>{`Are you sure you want to block ${title}?`}</Heading>
      </Modal.Content>
      <Modal.Footer>
        <Button flex={1} onPress={() => setOpen(false)}>
          <Button.Text>CANCEL</Button.Text>
        </Button>
        <Button flex={1} theme="redA" onPress={() => void blockUser()}>
          <Button.Text>Block</Button.Text>
        </Button>
      </Modal.Footer>
    </TitledModal>
  )
}

const user: Fragment<'BlockUserModalUser'> = gql`
  fragment BlockUserModalUser on User {
    id
    username
    profile {
      id
      title
    }
  }
`
BlockUserModal.fragments = { user }
