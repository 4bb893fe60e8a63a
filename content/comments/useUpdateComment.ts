import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type {
  CommentUpdateCommentMutation,
  CommentUpdateCommentMutationVariables,
} from '../../foundation/graphql/operations'
import { noMessage, type InlineMessage } from './inlineMessage'
import type { Comment } from './useComments'

const UPDATE_COMMENT: TypedDocumentNode<CommentUpdateCommentMutation, CommentUpdateCommentMutationVariables> =
  gql`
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

  return async function updateComment(comment: Comment, commentText: string): Promise<InlineMessage> {
    try {
      const { data } = await client.mutate({
        mutation: UPDATE_COMMENT,
        variables: { input: { id: comment.id, commentText } },
        optimisticResponse: {
          updateComment: {
            __typename: 'UpdateCommentResponse',
            success: true,
            message: 'Comment updated',
            comment: { ...comment, commentText, reviewStatus: 'approved' },
          },
        },
      })
      const answer = data?.updateComment
      return answer?.comment?.reviewStatus === 'approved'
        ? noMessage
        : [answer?.message || 'Your change could not be saved.', 'warning']
    } catch (error) {
      return [(error as Error).message, 'error']
    }
  }
}
