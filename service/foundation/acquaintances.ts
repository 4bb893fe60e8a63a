import { seededRandom } from '../random'
import type { Person } from './people'

/** Has exactly this many followers: more than two pages of them. */
const POPULAR = { id: 'wrenfield', followers: 45 }

/** Whom those who can be signed in as asked for friendship, and who asked them. */
const friendships: [from: string, to: string][] = [
  ['mira', 'wrenfield'],
  ['wrenfield', 'mira'],
  ['mira', 'juniperb'],
  ['juniperb', 'mira'],
  ['gwenllian', 'mira'],
  ['mira', 'idalund'],
  ['tobias', 'starlingops'],
  ['starlingops', 'tobias'],
  ['halfamoon', 'tobias'],
]

/** Lets people who know nobody yet follow each other and make friends, always the same ones. */
export function acquaint(people: Person[]) {
  const byId = new Map(people.map((person) => [person.id, person]))
  const strangers = people.filter(({ id, username, email }) => username && !email && id !== 'quillmere')

  for (const person of strangers) {
    const random = seededRandom(`whom ${person.id} knows`)
    const others = strangers.filter((other) => other !== person && other.id !== POPULAR.id)
    const known = new Set(Array.from({ length: random.whole(2, 16) }, () => random.pick(others)))
    person.followingIds = [...known].map(({ id }) => id)
    for (const other of known) {
      if (!random.chance(0.3)) continue
      person.friendedIds.push(other.id)
      if (random.chance(0.8)) other.friendedIds.push(person.id)
    }
    person.friendedIds = [...new Set(person.friendedIds)]
  }

  const isFan = ({ followingIds }: Person) => followingIds.includes(POPULAR.id)
  let missing = POPULAR.followers - people.filter(isFan).length
  for (const person of strangers) {
    if (missing <= 0) break
    if (person.id === POPULAR.id) continue
    person.followingIds.push(POPULAR.id)
    missing--
  }

  for (const [from, to] of friendships) {
    const { friendedIds } = byId.get(from)!
    if (!friendedIds.includes(to)) friendedIds.push(to)
  }
  return people
}
