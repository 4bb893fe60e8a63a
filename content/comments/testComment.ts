import type { Comment } from './useComments'

/** For tests: a comment of Juniper's, written on this day of March. */
export const comment = (day: number, facts: Partial<Comment> = {}): Comment => ({
  __typename: 'Comment',
  id: `comment-${day}`,
  reviewStatus: 'approved',
  commentText: `Day ${day}`,
  createdAt: new Date(Date.UTC(2026, 2, day)).toISOString(),
  updatedAt: new Date(Date.UTC(2026, 2, day)).toISOString(),
  deletedAt: null,
  contentId: 'inn',
  contentType: 'comment',
  publicId: `public-comment-${day}`,
  voteCount: 0,
  userVote: 'novote',
  user: {
    __typename: 'User',
    id: 'user-juniper',
    isCurrentUser: false,
    profile: { __typename: 'Profile', id: 'profile-juniper', title: 'juniper.b', thumbImageUrl: null },
  },
  ...facts,
})
