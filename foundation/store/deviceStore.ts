import AsyncStorage from '@react-native-async-storage/async-storage'

import { postToHostPage } from '../platform/hostPage'

/** A hosted page reports a store write to its host. */
export const ASYNCSTORAGE_SET_WEBVIEW_MESSAGE = 'AsyncStorageSet'
/** A hosted page hands a cache entry to its host. */
export const APOLLO_CACHE_SYNC_MESSAGE = 'ApolloCacheSync'

/** Page settings that a play host copies into the hosted page, in this order, and the page writes back. */
export const allWebViewHandedStorageKeys = [
  'hideButtonLabels',
  'show-context-warning',
  'lastStoryCardType',
  'storyCardFilters',
  'settingsSelectedTab',
  'settingsAdventureSelectedTab',
  'advancedSettings',
  'stickyTextInput',
  'hideButtonLabels',
  'settingsGameplaySelectedTab',
  'dynamicColor',
  'lastAction',
  'stickyTextInput',
  'settingsDrawerOpened',
  'actionMode',
]

/** The last write of each key that is still on its way: a phone's store takes its time. */
const writes = new Map<string, Promise<unknown>>()

/** What a key holds, as it was written, also by a write that has only begun. */
export async function getText(key: string) {
  await writes.get(key)
  return AsyncStorage.getItem(key)
}

/** Text that isn't JSON comes back as it is; a key that holds nothing gives null. */
export async function getItem(key: string): Promise<unknown> {
  const text = await getText(key)
  if (text === null) return null
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** Keeps text unchanged and every other value as JSON, so the text "true" reads back as a boolean. */
export async function setItem(key: string, value: unknown) {
  const write = store(key, value)
  const end = write.catch(() => {})
  writes.set(key, end)
  try {
    await write
  } finally {
    if (writes.get(key) === end) writes.delete(key)
  }
}

async function store(key: string, value: unknown) {
  // Only the page inside a play host's web view has this key.
  if (await AsyncStorage.getItem('webview-platform')) {
    postToHostPage({ message: ASYNCSTORAGE_SET_WEBVIEW_MESSAGE, key, value })
  }
  await AsyncStorage.setItem(key, typeof value === 'string' ? value : JSON.stringify(value ?? null))
}

/** What the device keeps for comfort, such as a chosen tab. Where it can't say, it is as if nothing had been kept. */
export async function recall(key: string) {
  try {
    return await getItem(key)
  } catch (error) {
    console.warn(`Reading ${key} failed:`, error)
    return null
  }
}

/** Has it kept, at best. */
export async function remember(key: string, value: unknown) {
  try {
    await setItem(key, value)
  } catch (error) {
    console.warn(`Storing ${key} failed:`, error)
  }
}

/** Its settings, and that somebody is over 18, which the app's own settings would ask again. */
const keysOfPages = new Set([...allWebViewHandedStorageKeys, 'userOver18'])

/**
 * Keeps what a hosted page stores. All else on the device is no business of a page that shows what people have written: who is
 * signed in, where the app starts, what isn't saved yet.
 */
export async function rememberForPage(key: string, value: unknown) {
  if (keysOfPages.has(key)) await remember(key, value)
}

export async function clearStorage() {
  await Promise.all(writes.values())
  await AsyncStorage.clear()
}

class DeviceStoreWrapper {
  /** Storage libraries pass a third argument; it has no effect. */
  setItem(key: string, value: unknown, _flag?: boolean) {
    return setItem(key, value)
  }

  getItem(key: string) {
    return getItem(key)
  }

  async removeItem(key: string) {
    await writes.get(key)
    await AsyncStorage.removeItem(key)
  }

  clear() {
    return clearStorage()
  }

  async length() {
    return (await AsyncStorage.getAllKeys()).length
  }

  async key(index: number) {
    return (await AsyncStorage.getAllKeys())[index] ?? null
  }

  /** The raw texts. A text that is too large for the platform to read comes back empty. */
  async getAll() {
    const keys = await AsyncStorage.getAllKeys()
    const texts = await Promise.allSettled(keys.map((key) => AsyncStorage.getItem(key)))
    return keys.map((key, index) => {
      const text = texts[index]
      return { key, value: (text.status === 'fulfilled' && text.value) || '' }
    })
  }
}

export const deviceStore = new DeviceStoreWrapper()
