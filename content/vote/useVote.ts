import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { useRef, useState } from 'react'

import { useContentChange } from '../../discovery/actions/useContentChange'
import { useAccess } from '../../foundation/access/useAccess'
import type {
  UseVoteVotableFragment,
  VoteContentMutation,
  VoteContentMutationVariables,
} from '../../foundation/graphql/operations'
import { newTotalUpvotes } from './newTotalUpvotes'

const VOTE_CONTENT: TypedDocumentNode<VoteContentMutation, VoteContentMutationVariables> = gql`
  mutation VoteContent($input: ContentResponseInput!) {
    voteContent(input: $input) {
      success
      message
      content {
        id
        userVote
        voteCount
      }
    }
  }
`

/** Upvotes a scenario, an adventure or a comment, or takes the upvote back. */
export function useVote(record?: UseVoteVotableFragment | null) {
  const change = useContentChange()
  const { requireVerify } = useAccess()
  const isSending = useRef(false)
  const [loading, setLoading] = useState(false)

  async function updateVote() {
    if (!requireVerify() || isSending.current) return
    const { userVote, voteCount } = record ?? {}
    const newVote = userVote === 'upvote' ? 'novote' : 'upvote'

    isSending.current = true
    setLoading(true)
    await change({
      mutation: VOTE_CONTENT,
      variables: {
        input: {
          contentType: record?.contentType,
          contentPublicId: record?.publicId,
          responseType: 'vote',
          responseValue: newVote,
        },
      },
      expected: {
        voteContent: {
          __typename: 'VoteContentResponse',
          success: true,
          message: 'Vote successful',
          content: record
            ? {
                __typename: record.__typename,
                id: record.id,
                userVote: newVote,
                voteCount: newTotalUpvotes({ userVote, newVote, voteCount }),
              }
            : null,
        },
      },
      refusal: (message) => `Failed to vote content: ${message}`,
      failure: (message) => `Error voting content: ${message}`,
    })
    isSending.current = false
    setLoading(false)
  }

  return { updateVote, loading }
}

useVote.fragments = {
  votable: gql`
    fragment UseVoteVotable on Votable {
      id
      contentType
      publicId
      userVote
      voteCount
    }
  `,
}
