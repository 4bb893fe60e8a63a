import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { memo } from 'react'

import type { Fragment, Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Button, Modal, SavingSpinner, Text, TitledModal, useToastController } from '../../kit'

const DELETED: Fragment<'DeleteCommentDeleted'> = gql`
  fragment DeleteCommentDeleted on Comment {
    deletedAt
  }
`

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
  const [remove, isDeleting] = useServiceChange(DELETE_COMMENT, commentId)
  const { cache } = useApolloClient()
  const { sendUserEvent } = useEvents()

  async function deleteComment() {
    sendUserEvent({ eventName: 'comment_options_comment_deleted' })
    const comment = { __typename: 'Comment', id: commentId } as const
    const { outcome, settled } = await remove(
      { commentId },
      { failure: 'Failed to delete comment', concerns: [comment] },
    )
    await settled
    const isDeleted = () => cache.readFragment({ fragment: DELETED, from: comment })?.deletedAt
    if (outcome !== 'accepted' && !isDeleted()) return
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
        <Button flex={1} theme="core2" disabled={isDeleting} aria-label="Delete" onPress={deleteComment}>
          {isDeleting ? <SavingSpinner /> : <Button.Text color="$redL1">Delete</Button.Text>}
        </Button>
        <Button flex={1} theme="primary" onPress={() => setOpen(false)}>
          <Button.Text>Cancel</Button.Text>
        </Button>
      </Modal.Footer>
    </TitledModal>
  )
})
DeleteCommentModal.displayName = 'DeleteCommentModal'
