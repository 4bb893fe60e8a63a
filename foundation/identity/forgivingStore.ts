interface Store<Value> {
  getItem: (key: string) => Promise<Value | null>
  setItem: (key: string, value: Value) => Promise<void>
  removeItem: (key: string) => Promise<void>
}

/** Whose session this is. Phones keep sessions as text. */
function uidOf(session: unknown): unknown {
  const { uid } = (typeof session === 'string' ? JSON.parse(session) : session) ?? {}
  return uid
}

/** Keeps in memory what a full store refuses, so that whoever is signed in stays so until the app ends. */
export function forgivingStore<Value>(store: Store<Value>): Store<Value> {
  const kept = new Map<string, Value>()

  /** Or somebody else would be back at the next start. The same person's older session still lets them in. */
  async function removeStranger(key: string, value: Value) {
    if (uidOf(await store.getItem(key)) !== uidOf(value)) await store.removeItem(key)
  }

  return {
    getItem: async (key) => kept.get(key) ?? store.getItem(key),
    async setItem(key, value) {
      kept.delete(key)
      try {
        await store.setItem(key, value)
      } catch (error) {
        console.warn('The store is full, so the session is kept in memory:', error)
        kept.set(key, value)
        await removeStranger(key, value).catch(() => {})
      }
    },
    async removeItem(key) {
      kept.delete(key)
      await store.removeItem(key)
    },
  }
}
