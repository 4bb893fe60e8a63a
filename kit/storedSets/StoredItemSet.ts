import AsyncStorage from '@react-native-async-storage/async-storage'

/** A set of ids under a key of its own; whatever keeps it supplies `load` and `removeAllFromStorage`. */
export abstract class BaseLocalStoredItemSet<Item> {
  readonly key: string
  items: Set<Item>

  constructor(key: string, items: Iterable<Item> = []) {
    this.key = key
    this.items = new Set(items)
  }

  abstract load(): Promise<void>
  abstract removeAllFromStorage(): Promise<void>

  /** Reads the set anew, so that it knows what others stored under the key. */
  async has(item: Item, callback?: (isIn: boolean) => void) {
    await this.load()
    const isIn = this.items.has(item)
    callback?.(isIn)
    return isIn
  }

  async removeAll() {
    this.items.clear()
    await this.removeAllFromStorage()
  }
}

/**
 * Kept on the device as one JSON list. No operation fails towards its caller: it writes a line to the
 * console and leaves a set that can be used.
 */
export class LocalStoredItemSet<Item> extends BaseLocalStoredItemSet<Item> {
  static async loadOrCreateSetData<StoredSet>(
    key: string,
    SetClass: new (key: string, items?: Iterable<never>) => StoredSet,
  ) {
    try {
      const text = await AsyncStorage.getItem(key)
      return new SetClass(key, text === null ? [] : listFrom<never>(text))
    } catch (error) {
      console.warn(`⚠️ Failed to parse storage data for key "${key}". Returning a new instance.`, error)
      return new SetClass(key)
    }
  }

  async load() {
    try {
      const text = await AsyncStorage.getItem(this.key)
      this.items = new Set(text ? listFrom<Item>(text) : [])
    } catch (error) {
      console.error(`❌ [LocalStoredItemSet.load]: Failed to load "${this.key}".`, error)
      this.items = new Set()
    }
  }

  async removeAllFromStorage() {
    try {
      await AsyncStorage.removeItem(this.key)
    } catch (error) {
      console.error(`❌ [LocalStoredItemSet.removeAllFromStorage]: Failed to remove "${this.key}".`, error)
    }
  }

  async add(item: Item) {
    this.items.add(item)
    await this.syncWithStorage()
  }

  async delete(item: Item) {
    if (this.items.delete(item)) await this.syncWithStorage()
  }

  async syncWithStorage() {
    try {
      await AsyncStorage.setItem(this.key, JSON.stringify([...this.items]))
    } catch (error) {
      console.error(`❌ [LocalStoredItemSet.syncWithStorage]: Failed to sync "${this.key}".`, error)
    }
  }
}

export class StringLocalStoredItemSet extends LocalStoredItemSet<string> {
  serialize() {
    return [...this.items]
  }

  deserialize(value: unknown): string[] {
    if (Array.isArray(value) && value.every((item) => typeof item === 'string')) return value
    console.warn(`⚠️ [StringLocalStoredItemSet]: Invalid data in "${this.key}". Resetting.`)
    return []
  }
}

function listFrom<Item>(text: string): Item[] {
  const value: unknown = JSON.parse(text) ?? []
  if (!Array.isArray(value)) throw new TypeError(`Expected a list, found ${typeof value}`)
  return value
}
