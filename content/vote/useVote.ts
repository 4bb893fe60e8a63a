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
  // A row of a list may hold another comment before the answer is there.
  const sending = useRef(new Set<string | undefined>())
  const [loading, setLoading] = useState(false)

  async function updateVote() {
    const publicId = record?.publicId
    if (!requireVerify() || sending.current.has(publicId)) return
    const { userVote, voteCount } = record ?? {}
    const newVote = userVote === 'upvote' ? 'novote' : 'upvote'

    sending.current.add(publicId)
    setLoading(true)
    await change({
      mutation: VOTE_CONTENT,
      variables: {
        input: {
          contentType: record?.contentType,
          contentPublicId: publicId,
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
    sending.current.delete(publicId)
    setLoading(sending.current.size > 0)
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
