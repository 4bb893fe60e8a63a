import { gql } from '@apollo/client'
import { useState } from 'react'

import type {
  CommentMenuCommentFragment,
  CommentSearchableFragment,
  Operation,
} from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useModalState } from '../../foundation/modals/useModalState'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useUser } from '../../foundation/user/useUser'
import { Button, Icon, Menu, useToastController } from '../../kit'
import { DeleteCommentModal } from './DeleteCommentModal'

const BLOCK_USER: Operation<'CommentMenuBlockUser'> = gql`
  mutation CommentMenuBlockUser($targetUserId: String) {
    blockUser(targetUserId: $targetUserId) {
      success
      message
    }
  }
`

interface CommentMenuProps {
  comment: CommentMenuCommentFragment
  content: CommentSearchableFragment
  refetch: () => void
  onEdit: () => void
}

/** What can be done with a comment, by who asks. */
export function CommentMenu({ comment, content, refetch, onEdit }: CommentMenuProps) {
  const { user } = useUser()
  const toast = useToastController()
  const { sendUserEvent } = useEvents()
  const { setReportModalState } = useModalState()
  // The row may hold another comment by the time the question is answered.
  const [toDelete, setToDelete] = useState<string>()
  const author = comment.user
  const [block] = useServiceChange(BLOCK_USER, author?.id)
  const isAuthor = user !== undefined && user.id === author?.id
  const isOwner = user !== undefined && user.id === content.userId

  function report() {
    sendUserEvent({ eventName: 'comment_options_comment_reported' })
    setReportModalState({ contentPublicId: comment.publicId, contentType: 'comment' })
  }

  async function blockAuthor() {
    sendUserEvent({ eventName: 'comment_options_user_blocked' })
    const { outcome } = await block(
      { targetUserId: author?.id },
      { failure: 'Failed to block user', concerns: author ? [author] : [] },
    )
    if (outcome === 'accepted') toast.show(`Successfully blocked ${author?.profile?.title || 'user'}`)
  }

  return (
    <>
      <Menu
        trigger={
          <Button circular theme="coreA1" aria-label="Comment options">
            <Button.Icon name="more" />
          </Button>
        }
      >
        <Menu.Group>
          {isAuthor && (
            <Menu.Item icon={<Icon name="pencil" />} onPress={onEdit}>
              Edit
            </Menu.Item>
          )}
          {(isAuthor || isOwner) && (
            <Menu.Item icon={<Icon name="trash" />} onPress={() => setToDelete(comment.id)}>
              Delete
            </Menu.Item>
          )}
          {!isAuthor && (
            <Menu.Item icon={<Icon name="triangle_warn" />} onPress={report}>
              Report
            </Menu.Item>
          )}
          {!isAuthor && <Menu.Item onPress={blockAuthor}>Block User</Menu.Item>}
        </Menu.Group>
      </Menu>
      {toDelete && (
        <DeleteCommentModal
          open
          // By the time of an answer, this row may ask about another comment.
          setOpen={(open) => !open && setToDelete((current) => (current === toDelete ? undefined : current))}
          commentId={toDelete}
          refetch={refetch}
        />
      )}
    </>
  )
}

CommentMenu.fragments = {
  comment: gql`
    fragment CommentMenuComment on Comment {
      id
      publicId
      user {
        id
        profile {
          id
          title
        }
      }
    }
  `,
}
