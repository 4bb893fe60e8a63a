import type { Person } from '../foundation/people'

/** What every resolver gets. */
export interface Context {
  /** Whose token came with the request. */
  person: Person
  /** Cuts the connection that the request came by. */
  disconnect(): void
}
