interface Store<Value> {
  getItem: (key: string) => Promise<Value | null>
  setItem: (key: string, value: Value) => Promise<void>
  removeItem: (key: string) => Promise<void>
}

/** Keeps in memory what a full store refuses, so that whoever is signed in stays so until the app ends. */
export function forgivingStore<Value>(store: Store<Value>): Store<Value> {
  const kept = new Map<string, Value>()
  return {
    getItem: async (key) => kept.get(key) ?? store.getItem(key),
    async setItem(key, value) {
      kept.delete(key)
      try {
        await store.setItem(key, value)
      } catch (error) {
        console.warn('The store is full, so the session is kept in memory:', error)
        kept.set(key, value)
        // Or the session before would be back at the next start.
        await store.removeItem(key).catch(() => {})
      }
    },
    async removeItem(key) {
      kept.delete(key)
      await store.removeItem(key)
    },
  }
}
