import { gql } from '@apollo/client'
import { memo } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Button, Modal, Text, TitledModal, useToastController } from '../../kit'

const DELETE_COMMENT: Operation<'DeleteComment'> = gql`
  mutation DeleteComment($commentId: String!) {
    deleteComment(id: $commentId) {
      success
      message
      comment {
        id
        deletedAt
      }
    }
  }
`

interface DeleteCommentModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  commentId: string
  /** Loads the list of comments anew. */
  refetch: () => void
}

export const DeleteCommentModal = memo(function DeleteCommentModal({
  open,
  setOpen,
  commentId,
  refetch,
}: DeleteCommentModalProps) {
  const toast = useToastController()
  const [remove] = useServiceChange(DELETE_COMMENT, commentId)
  const { sendUserEvent } = useEvents()

  async function deleteComment() {
    sendUserEvent({ eventName: 'comment_options_comment_deleted' })
    const { outcome } = await remove(
      { commentId },
      { failure: 'Failed to delete comment', concerns: [{ __typename: 'Comment', id: commentId }] },
    )
    if (outcome !== 'accepted') return
    refetch()
    setOpen(false)
    toast.show('Deleted Comment Successfully')
  }

  return (
    <TitledModal title="Are you sure?" open={open} setOpen={setOpen} accessibilityLabel="Delete comment">
      <Modal.Content>
        <Text>This comment will be deleted.</Text>
      </Modal.Content>
      <Modal.Footer>
        <Button flex={1} theme="core2" onPress={deleteComment}>
          <Button.Text color="$redL1">Delete</Button.Text>
        </Button>
        <Button flex={1} theme="primary" onPress={() => setOpen(false)}>
          <Button.Text>Cancel</Button.Text>
        </Button>
      </Modal.Footer>
    </TitledModal>
  )
})
DeleteCommentModal.displayName = 'DeleteCommentModal'
