import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type { Operation } from '../../foundation/graphql/operations'
import { requestChange } from '../../foundation/graphql/requestChange'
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
export function useUpdateComment() {
  const client = useApolloClient()

  return async function updateComment(comment: Comment, commentText: string): Promise<Message> {
    const input = { id: comment.id, commentText }
    const expected = {
      updateComment: {
        __typename: 'UpdateCommentResponse' as const,
        success: true,
        message: 'Comment updated',
        comment: { ...comment, commentText, reviewStatus: 'approved' },
      },
    }
    const { answer, message } = await requestChange(client, UPDATE_COMMENT, { input }, { expected })
    if (answer?.comment?.reviewStatus === 'approved') return noMessage
    return [message || 'Your change could not be saved.', answer ? 'warning' : 'error']
  }
}
