import type { Person } from '../foundation/people'
import type { Story } from './records'
import { scenarios } from './stories'

export const owns = (person: Person, story: Story) => story.userId === person.id

export const plays = (person: Person, story: Story) =>
  story.contentType === 'adventure' &&
  story.players.some(({ userId, deletedAt }) => userId === person.id && !deletedAt)

/** Owners see all that is theirs, others what is published or reached by its link. An option is as its root is. */
export function mayRead(person: Person, story: Story): boolean {
  if (owns(person, story)) return true
  if (story.deletedAt) return false
  const parent = story.contentType === 'scenario' && scenarios.get(story.parentScenarioId)
  if (parent) return mayRead(person, parent)
  if (story.blockedAt && !person.isCurator) return false
  return story.published || story.unlisted || plays(person, story)
}

/** Votes, bookmarks and comments are for people with an account. */
export const isRegistered = ({ username }: Person) => Boolean(username)
