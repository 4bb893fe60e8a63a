import { browserLocalPersistence } from 'firebase/auth'
import type { Persistence } from 'firebase/auth'

import { forgivingStore } from './forgivingStore'
import { keepVerified } from './keepVerified'

/** What every persistence of the library is to it, though its types don't tell. */
interface Kept {
  _get(key: string): Promise<object | null>
  _set(key: string, value: object): Promise<void>
  _remove(key: string): Promise<void>
}

const LocalPersistence = browserLocalPersistence as unknown as new () => Kept

class ForgivingPersistence extends LocalPersistence {
  private readonly store = forgivingStore<object>({
    getItem: (key) => super._get(key),
    setItem: async (key, value) => {
      const stored = await super._get(key)
      const session = keepVerified(value, stored)
      // The library stores again what it hears of from another window, which may have stored something newer by then.
      if (JSON.stringify(session) !== JSON.stringify(stored)) await super._set(key, session)
    },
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
