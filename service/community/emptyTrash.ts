import { destroy } from '../discovery/ownChanges'
import { owns } from '../content/rights'
import { allStories } from '../content/stories'
import type { Person } from '../foundation/people'

export function emptyTrash(person: Person) {
  const lost = allStories().filter((story) => owns(person, story) && story.deletedAt)
  for (const story of lost) destroy(story, {}, person)
  const idsOf = (kind: string) => lost.filter(({ contentType }) => contentType === kind).map(({ id }) => id)
  return {
    success: true,
    message: 'The trash is empty',
    adventureIds: idsOf('adventure'),
    scenarioIds: idsOf('scenario'),
  }
}
