/*
 * Creates, changes and deletes comments under scenarios and adventures, and decides who may read
 * them. A new comment is judged by isCivil and kept either way, but only an approved one is
 * listed, counted and notified. The story's commentCount is kept by hand, so creating and deleting
 * have to treat the same comments alike. Every change made here is then published under the
 * story's id through announce.
 */
import { now } from '../clock'
import { notify } from '../community/notifications'
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import { publish } from '../graphql/live'
import { newId, Table } from '../table'
import { firstComments } from './firstComments'
import { isCivil } from './moderation'
import { isRegistered, mayRead } from './rights'
import { allStories, storyNamed } from './stories'

export interface Comment {
  id: string
  publicId: string
  /** Id of the scenario or adventure that it stands under. */
  contentId: string
  userId: string
  commentText: string
  reviewStatus: 'approved' | 'blocked'
  createdAt: string
  updatedAt: string
  /**
   * Deleting sets this time and leaves the comment in the table; commentsOn passes over it.
   */
  deletedAt?: string
  voteCount: number
  upvotedBy: string[]
}

export const comments = new Table<Comment>('comments', firstComments)

/**
 * Searches by the story's internal id, while createComment gets the story by its publicId.
 */
const storyOf = ({ contentId }: Comment) => allStories().find(({ id }) => id === contentId)

/** Who was blocked writes for others only. */
export const mayReadComment = (person: Person, { userId, reviewStatus }: Comment) =>
  userId === person.id || (reviewStatus === 'approved' && !person.blockedIds.includes(userId))

/** Newest first. */
export const commentsOn = (contentId: string, person: Person) =>
  comments
    .all()
    .filter(
      (comment) =>
        comment.contentId === contentId &&
        !comment.deletedAt &&
        comment.reviewStatus === 'approved' &&
        mayReadComment(person, comment),
    )
    .sort((one, other) => other.createdAt.localeCompare(one.createdAt))

const announce = (comment: Comment) => publish('comments', comment.contentId, comment)

export interface CommentInput {
  id?: string
  publicId?: string
  commentText?: string
}

export function createComment({ publicId, commentText = '' }: CommentInput, person: Person) {
  const story = storyNamed(publicId)
  // A story that the person may not read gets the same answer as one that doesn't exist.
  if (!story || !mayRead(person, story)) return refused('There is nothing to comment on')
  if (!isRegistered(person)) return refused('Create an account to comment')
  if (!story.allowComments) return refused('Comments are closed here')
  // What counts is a block by the story's author, not one by the person who comments.
  if (people.get(story.userId)?.blockedIds.includes(person.id)) return refused("You can't comment here")
  if (!commentText.trim()) return refused('Write something first')

  const id = newId('comment-new')
  const comment = comments.add({
    id,
    publicId: `public-${id}`,
    contentId: story.id,
    userId: person.id,
    commentText,
    reviewStatus: isCivil(commentText) ? 'approved' : 'blocked',
    createdAt: now(),
    updatedAt: now(),
    voteCount: 0,
    upvotedBy: [],
  })
  // A blocked comment is stored without raising the count or notifying the author, and its writer
  // gets the same answer as anybody else.
  if (comment.reviewStatus === 'approved') {
    story.commentCount++
    // Authors who comment on their own story hear nothing, since notify drops what people do to
    // themselves. The body quotes the first 80 characters.
    notify(people.get(story.userId)!, person, {
      title: 'New comment',
      body: `${person.username} under "${story.title}": ${commentText.slice(0, 80)}`,
      onPress: { type: 'internalLink', path: `/${story.contentType}/${story.shortId}/story` },
    })
  }
  announce(comment)
  return { success: true, message: 'Comment posted', content: story }
}

export function updateComment({ id, commentText = '' }: CommentInput, person: Person) {
  const comment = comments.get(id)
  // Missing, deleted and somebody else's comments are refused in the same words.
  if (!comment || comment.deletedAt || comment.userId !== person.id)
    return refused('This is no comment of yours')
  if (!commentText.trim()) return refused('Write something first')
  // Here an uncivil text is refused and the old one stays, whereas createComment would store it as
  // blocked. The reviewStatus therefore doesn't change, and neither does commentCount.
  if (!isCivil(commentText)) return refused("That wasn't civil enough to post. Try softening your tone?")

  Object.assign(comment, { commentText, updatedAt: now() })
  announce(comment)
  return { success: true, message: 'Comment updated', comment }
}

export function deleteComment(id: string, person: Person) {
  const comment = comments.get(id)
  const story = comment && storyOf(comment)
  // Both the comment's writer and the story's author may delete it.
  if (!comment || !story || ![comment.userId, story.userId].includes(person.id)) {
    return refused("This comment isn't yours to delete")
  }
  // A second deletion succeeds too, but keeps the first time and doesn't lower the count again.
  if (!comment.deletedAt) {
    comment.deletedAt = now()
    // Mirrors createComment: a blocked comment wasn't counted, so it takes nothing away.
    if (comment.reviewStatus === 'approved') story.commentCount--
    announce(comment)
  }
  return { success: true, message: 'Comment deleted', comment }
}
