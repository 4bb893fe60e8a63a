import { browserLocalPersistence } from 'firebase/auth'
import type { Persistence } from 'firebase/auth'

import { forgivingStore } from './forgivingStore'

/** What every persistence of the library is to it, though its types don't tell. */
interface Kept {
  _get(key: string): Promise<object | null>
  _set(key: string, value: object): Promise<void>
  _remove(key: string): Promise<void>
}

/** Of a stored session. */
interface Person {
  uid?: string
  email?: string
  emailVerified?: boolean
}

/** A window that hasn't heard yet that the address is verified would take that back for all others. */
const keepVerified = (session: Person, stored: Person | null): Person =>
  stored?.emailVerified && stored.uid === session.uid && stored.email === session.email
    ? { ...session, emailVerified: true }
    : session

const LocalPersistence = browserLocalPersistence as unknown as new () => Kept

class ForgivingPersistence extends LocalPersistence {
  private readonly store = forgivingStore<object>({
    getItem: (key) => super._get(key),
    setItem: async (key, value) => super._set(key, keepVerified(value, await super._get(key))),
    removeItem: (key) => super._remove(key),
  })

  _get(key: string) {
    return this.store.getItem(key)
  }
  _set(key: string, value: object) {
    return this.store.setItem(key, value)
  }
  _remove(key: string) {
    return this.store.removeItem(key)
  }
}

export const persistence = ForgivingPersistence as unknown as Persistence
