import { LocalStoredItemSet, StringLocalStoredItemSet } from './StoredItemSet'

export class LocalDataStore {
  /** Ids of content that the person asked to see less of; each call reads them into a set of its own. */
  showLessLikeThis() {
    console.info('⚠️ [LocalDataStore]: showLessLikeThis is deprecated. Use server preferences instead.')
    return LocalStoredItemSet.loadOrCreateSetData('Quillmere_ShowLessLikeThis', StringLocalStoredItemSet)
  }
}

export class LocalStorageManagerType {
  readonly dataStore = new LocalDataStore()
}

export const LocalStorageManager = Object.freeze(new LocalStorageManagerType())
