import { gql } from '@apollo/client'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { noMessage, type Message } from '../../kit'
import type { Comment } from './useComments'

const UPDATE_COMMENT: Operation<'CommentUpdateComment'> = gql`
  mutation CommentUpdateComment($input: CommentInput) {
    updateComment(input: $input) {
      success
      message
      comment {
        id
        commentText
        updatedAt
        deletedAt
        contentId
        reviewStatus
        user {
          id
          isCurrentUser
        }
      }
    }
  }
`

/** Changes a comment's text, which shows at once. Answers what went wrong. */
export function useUpdateComment(comment: Comment) {
  const { id } = comment
  const [update] = useServiceChange(UPDATE_COMMENT, id)

  return async function updateComment(commentText: string): Promise<Message> {
    let failure = noMessage
    const { answer } = await update(
      { input: { id, commentText } },
      {
        queue: `comment ${id}`,
        expected: {
          updateComment: {
            __typename: 'UpdateCommentResponse',
            success: true,
            message: 'Comment updated',
            comment: { ...comment, commentText, reviewStatus: 'approved' },
          },
        },
        failure: (reason) => reason || notSaved,
        tell: (text, kind) => {
          failure = [text, kind]
        },
      },
    )
    // Moderation may have blocked it.
    const isBlocked = answer?.success && answer.comment?.reviewStatus !== 'approved'
    return isBlocked ? [answer.message || notSaved, 'warning'] : failure
  }
}

const notSaved = 'Your change could not be saved.'
