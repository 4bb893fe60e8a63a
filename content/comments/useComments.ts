import { gql } from '@apollo/client'
import { useApolloClient, useQuery, useSubscription } from '@apollo/client/react'
import { useMemo, useState } from 'react'

import type { CommentsSubscription, GetCommentsQuery, Operation } from '../../foundation/graphql/operations'
import { changeList } from '../../foundation/graphql/keepChanges'
import { useReconnected } from '../../foundation/graphql/reconnection'
import { useUser } from '../../foundation/user/useUser'
import { useEvent } from '../../kit'
import { uniqueById } from '../../foundation/graphql/uniqueById'
import { useFurtherPages } from '../../foundation/graphql/useFurtherPages'

/** What one person wrote about a story. */
export type Comment = NonNullable<NonNullable<GetCommentsQuery['comments']>['comments']>[number]
type CommentMessage = NonNullable<CommentsSubscription['comments']>

const GET_COMMENTS: Operation<'GetComments'> = gql`
  query GetComments($contentType: String, $publicId: String, $limit: Int, $offset: Int) {
    comments(contentType: $contentType, publicId: $publicId) {
      id
      contentType
      publicId
      title
      commentCount
      showComments
      userId
      comments(limit: $limit, offset: $offset) {
        id
        reviewStatus
        commentText
        createdAt
        updatedAt
        deletedAt
        contentId
        contentType
        publicId
        voteCount
        userVote
        user {
          id
          isCurrentUser
          profile {
            id
            title
            thumbImageUrl
          }
        }
      }
    }
  }
`

const COMMENTS: Operation<'Comments'> = gql`
  subscription Comments($contentType: String, $publicId: String) {
    comments(contentType: $contentType, publicId: $publicId) {
      id
      userId
      reviewStatus
      commentText
      createdAt
      updatedAt
      deletedAt
      contentId
      contentType
      publicId
      voteCount
      userVote
      user {
        id
        isCurrentUser
        profile {
          id
          title
          thumbImageUrl
        }
      }
    }
  }
`

/** What the page has loaded of a story's comments, and every new one as it arrives. */
export const useLoadedComments = (publicId: string, contentType: string) =>
  useQuery(GET_COMMENTS, { variables: { contentType, publicId }, fetchPolicy: 'cache-only' }).data?.comments
    ?.comments ?? []

interface CommentsOptions {
  publicId: string
  contentType: string
  setShowCommentBlockedModal: (show: boolean) => void
  /** Holds all questions back. */
  skip?: boolean
}

/**
 * The comments on a story, newest first; new ones arrive by themselves. `blocked` is what moderation kept back last of
 * what this person has written.
 */
export function useComments({
  publicId,
  contentType,
  setShowCommentBlockedModal,
  skip = false,
}: CommentsOptions) {
  const { cache } = useApolloClient()
  const userId = useUser().user?.id
  const variables = { contentType, publicId }
  const { data, loading, refetch, fetchMore } = useQuery(GET_COMMENTS, {
    variables,
    skip,
    // What was written while the page was closed has passed the cache by.
    fetchPolicy: 'cache-and-network',
    nextFetchPolicy: 'cache-first',
  })
  const held = data?.comments?.comments
  const comments = useMemo(() => held && inShownOrder(held), [held])
  const [blocked, setBlocked] = useState<CommentMessage>()

  const { startOver, ...pages } = useFurtherPages({
    count: comments?.length,
    loading,
    async loadPage(offset, isWanted) {
      let hasGrown = false
      await fetchMore({
        variables: { offset },
        updateQuery(answer, { fetchMoreResult }) {
          const list = answer.comments?.comments
          const page = fetchMoreResult.comments?.comments
          if (!page) throw new Error('A page of comments without comments')
          if (!list || !isWanted()) return answer
          const longer = uniqueById([...list, ...page])
          hasGrown = longer.length > list.length
          return withComments(answer, longer)
        },
      })
      return hasGrown
    },
  })

  function receive(comment?: CommentMessage | null) {
    if (comment?.reviewStatus === 'blocked') {
      if (comment.userId !== userId) return
      setShowCommentBlockedModal(true)
      // A change to one that stands in the list waits there for its author.
      if (!held?.some(({ id }) => id === comment.id)) setBlocked(comment)
    } else if (comment) {
      changeList(cache, { query: GET_COMMENTS, variables }, (answer) => {
        const list = answer.comments?.comments
        if (!list) return undefined
        // The answer to one's own has the count already, and a change to an old one is no news.
        const isNews =
          !comment.deletedAt &&
          comment.userId !== userId &&
          list.every(({ createdAt }) => createdAt < comment.createdAt)
        const isGone = comment.deletedAt && list.some(({ id, deletedAt }) => id === comment.id && !deletedAt)
        return withComments(answer, uniqueById([comment, ...list]), Number(isNews) - Number(Boolean(isGone)))
      })
    }
  }

  useSubscription(COMMENTS, {
    variables,
    skip: skip || !userId || !contentType || !publicId,
    // What moderation blocked must not change what the list shows.
    fetchPolicy: 'no-cache',
    ignoreResults: true,
    onData: ({ data }) => receive(data.data?.comments),
  })

  // What was written in the meantime is news to nobody but this list.
  useReconnected(() => {
    if (!held) return
    fetchMore({
      variables: { offset: 0 },
      updateQuery: (answer, { fetchMoreResult }) =>
        withComments(
          fetchMoreResult,
          uniqueById([...(fetchMoreResult.comments?.comments ?? []), ...(answer.comments?.comments ?? [])]),
        ),
    }).catch(leaveListAsItIs)
  })

  const askAgain = useEvent(async () => {
    startOver()
    await refetch().catch(leaveListAsItIs)
  })

  return { ...pages, comments, refetch: askAgain, blocked }
}

/** The link has reported the failure. */
const leaveListAsItIs = () => {}

const withComments = (answer: GetCommentsQuery, comments: Comment[], more = 0): GetCommentsQuery => ({
  ...answer,
  comments: answer.comments && {
    ...answer.comments,
    comments,
    commentCount: answer.comments.commentCount + more,
  },
})

/** Newest first, without those that were deleted. */
const inShownOrder = (comments: readonly Comment[]) =>
  comments
    .filter(({ deletedAt }) => !deletedAt)
    .sort((one, other) => Number(one.createdAt < other.createdAt) - Number(one.createdAt > other.createdAt))
