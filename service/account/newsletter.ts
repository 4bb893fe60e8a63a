import { config } from '../config'
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import { Table } from '../table'

export interface Recipient {
  userPublicId: string
  userEmail: string
}

/** The ids of the people who get the news by e-mail. */
const readers = new Table('newsletter readers', () => [{ id: 'mira' }, { id: 'tobias' }])

export function optIn({ id }: Person) {
  readers.add({ id })
  return { success: true, message: 'The next news will reach you.' }
}

export function optOut({ userPublicId, userEmail }: Recipient) {
  const person = people.get(userPublicId)
  if (!person?.email || person.email !== userEmail) return refused('We have no such address.')
  readers.remove(person.id)
  return { success: true, message: 'No more news will reach you.' }
}

/** What the newest reader finds at the foot of each issue. */
export function optOutLink() {
  const { id, email } = people.get(readers.all().at(-1)?.id) ?? {}
  if (!id || !email) return undefined
  return { email, href: `${config.appUrl}/unsubscribe?${new URLSearchParams({ user: id, email })}` }
}
