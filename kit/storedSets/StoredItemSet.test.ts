import AsyncStorage from '@react-native-async-storage/async-storage'

import { LocalStorageManager } from './LocalStorageManager'
import { LocalStoredItemSet, StringLocalStoredItemSet } from './StoredItemSet'

const key = 'Quillmere_ShowLessLikeThis'
const stored = () => AsyncStorage.getItem(key)
const open = () => LocalStorageManager.dataStore.showLessLikeThis()

const consoleLine = (method: 'info' | 'warn' | 'error') => jest.spyOn(console, method).mockImplementation()

beforeEach(async () => {
  consoleLine('info')
  await AsyncStorage.clear()
})
afterEach(() => jest.restoreAllMocks())

test('keeps ids in the order they came, once each', async () => {
  await AsyncStorage.setItem(key, '["b","a","b"]')
  const set = await open()
  await set.add('c')
  await set.add('a')
  expect(await stored()).toBe('["b","a","c"]')
})

test('sees what another set stored under the key before it answers', async () => {
  const [mine, theirs] = [await open(), await open()]
  await theirs.add('a')
  const answer = jest.fn()
  expect(await mine.has('a', answer)).toBe(true)
  expect(answer).toHaveBeenCalledWith(true)
})

test('writes nothing when an absent id is deleted, and an empty list when the last one is', async () => {
  const set = await open()
  await set.delete('a')
  expect(await stored()).toBeNull()
  await set.add('a')
  await set.delete('a')
  expect(await stored()).toBe('[]')
  await set.removeAll()
  expect(await stored()).toBeNull()
})

test.each(['5', '{}', '"a"', 'not JSON'])('starts afresh over the stored text %s', async (text) => {
  await AsyncStorage.setItem(key, text)
  const [warning, failure] = [consoleLine('warn'), consoleLine('error')]

  const opened = await LocalStoredItemSet.loadOrCreateSetData(key, StringLocalStoredItemSet)
  expect(opened.items.size).toBe(0)
  expect(warning.mock.calls[0][0]).toBe(
    `⚠️ Failed to parse storage data for key "${key}". Returning a new instance.`,
  )

  const loaded = new StringLocalStoredItemSet(key, ['a'])
  await loaded.load()
  expect(loaded.items.size).toBe(0)
  expect(failure.mock.calls[0][0]).toBe(`❌ [LocalStoredItemSet.load]: Failed to load "${key}".`)
  expect(await stored()).toBe(text)
})

test('a change that the device refuses stays in memory', async () => {
  const set = await open()
  const failure = consoleLine('error')
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('disk full'))
  await set.add('a')
  expect(failure.mock.calls[0][0]).toBe(`❌ [LocalStoredItemSet.syncWithStorage]: Failed to sync "${key}".`)
  expect([...set.items]).toEqual(['a'])
})
