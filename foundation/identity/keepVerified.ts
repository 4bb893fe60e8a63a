/** What a stored session tells of its person. */
interface Person {
  uid?: string
  email?: string
  emailVerified?: boolean
}

/** A window that hasn't heard yet that the address is verified would take that back for all others. */
export const keepVerified = (session: Person, stored: Person | null): Person =>
  stored?.emailVerified && stored.uid === session.uid && stored.email === session.email
    ? { ...session, emailVerified: true }
    : session
