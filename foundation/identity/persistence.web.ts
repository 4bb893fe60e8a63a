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
