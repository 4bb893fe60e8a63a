/*
 * Records votes and bookmarks by keeping a list of people's ids and a count in step. Both
 * functions first look for content that the person may read, then ask for an account, and then let
 * `listed` change the list and say what to add to the count. Repeating a request therefore changes
 * nothing.
 */
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import { comments, mayReadComment } from './comments'
import { isRegistered, mayRead } from './rights'
import { storyNamed } from './stories'

/** A vote or a bookmark. */
export interface ContentResponse {
  contentType?: string
  contentPublicId?: string
  responseType?: string
  responseValue?: string
}

/** Puts the person on or off the list, and answers by how much the count beside it changes. */
function listed(ids: string[], id: string, wanted: boolean) {
  // Wanting what is already so gives 0. A first upvote gives 1, a second 0, and taking it back
  // gives -1.
  const place = ids.indexOf(id)
  if (wanted === place >= 0) return 0
  if (wanted) ids.push(id)
  else ids.splice(place, 1)
  return wanted ? 1 : -1
}

function votable({ contentType, contentPublicId }: ContentResponse, person: Person) {
  // Deleted comments take no votes, even from people who could read them before.
  if (contentType === 'comment') {
    const comment = comments.find(({ publicId }) => publicId === contentPublicId)
    return comment && !comment.deletedAt && mayReadComment(person, comment) ? comment : undefined
  }
  const story = storyNamed(contentPublicId)
  return story && mayRead(person, story) ? story : undefined
}

export function vote(input: ContentResponse, person: Person) {
  const content = votable(input, person)
  if (!content) return refused('There is nothing to vote on')
  if (!isRegistered(person)) return refused('Create an account to vote')
  // Adds a difference because the count can include votes of people who aren't on the list. Any
  // value but 'upvote' takes the vote back.
  content.voteCount += listed(content.upvotedBy, person.id, input.responseValue === 'upvote')
  return { success: true, message: 'Vote successful', content }
}

export function save({ contentPublicId, responseValue }: ContentResponse, person: Person) {
  const content = storyNamed(contentPublicId)
  if (!content || !mayRead(person, content)) return refused('There is nothing to save')
  if (!isRegistered(person)) return refused('Create an account to save stories')
  content.saveCount += listed(content.savedBy, person.id, responseValue === 'save')
  return { success: true, message: 'Save successful', content }
}
