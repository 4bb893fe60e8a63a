import { gql } from '@apollo/client'

import { useAccess } from '../../foundation/access/useAccess'
import type { Operation, UseVoteVotableFragment } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { newTotalUpvotes } from './newTotalUpvotes'

const VOTE_CONTENT: Operation<'VoteContent'> = gql`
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
  const [vote, loading] = useServiceChange(VOTE_CONTENT, record?.publicId)
  const { requireVerify } = useAccess()

  async function updateVote() {
    if (!requireVerify()) return
    const { userVote, voteCount } = record ?? {}
    const newVote = userVote === 'upvote' ? 'novote' : 'upvote'
    const input = {
      contentType: record?.contentType,
      contentPublicId: record?.publicId,
      responseType: 'vote',
      responseValue: newVote,
    }
    await vote(
      { input },
      {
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
        refusal: 'Failed to vote content',
        failure: 'Error voting content',
      },
    )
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
