/*
 * Files reports about users, stories and comments in one table, and answers with a tally of labels
 * for the reported content. The subject has to exist before anything is stored. The new report is
 * added before the counting, so its own labels are part of the answer.
 */
import { now } from '../clock'
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import { Table } from '../table'
import { comments } from './comments'
import { storyNamed } from './stories'

export interface Report {
  contentType?: string
  contentPublicId?: string
  labels?: string[]
  notes?: string
  errorContext?: unknown
}

const reports = new Table<Report & { id: string; userId: string; createdAt: string }>('reports', () => [])

/** Takes it down for the moderators, and counts what this content was reported for so far. */
export function report(input: Report, person: Person) {
  const { contentType, contentPublicId } = input
  const subject =
    contentType === 'user'
      ? people.get(contentPublicId)
      : (storyNamed(contentPublicId) ?? comments.find(({ publicId }) => publicId === contentPublicId))
  if (!subject) return refused('There is nothing to report')
  reports.add({ ...input, id: String(reports.all().length), userId: person.id, createdAt: now() })

  const counts = new Map<string, number>()
  for (const { contentPublicId: reported, labels = [] } of reports.all()) {
    if (reported !== contentPublicId) continue
    // Reports labelled "spam" and "spam", "rude" give spam 2 and rude 1. One without labels adds
    // nothing here but stays in the table.
    for (const label of labels) counts.set(label, (counts.get(label) ?? 0) + 1)
  }
  return {
    success: true,
    message: 'Thank you. A moderator will look at it.',
    reportResponses: [...counts].map(([label, count]) => ({ label, count })),
  }
}
