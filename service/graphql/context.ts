import type { Person } from '../foundation/people'

/** What every resolver gets: the person whose token came with the request. */
export interface Context {
  person: Person
}
