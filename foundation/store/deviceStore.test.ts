import AsyncStorage from '@react-native-async-storage/async-storage'

import { clearStorage, deviceStore, getItem, setItem } from './deviceStore'

beforeEach(() => AsyncStorage.clear())

test.each([
  ['text', 'beta', 'beta'],
  ['text that looks like JSON', 'true', true],
  ['a number written as text', '42', 42],
  ['the text "null"', 'null', null],
  ['a boolean', true, true],
  ['a record', { type: 'character', open: [1, 2] }, { type: 'character', open: [1, 2] }],
  ['nothing at all', undefined, null],
])('%s reads back in the form the store gives it', async (_, written, read) => {
  await setItem('key', written)
  expect(await getItem('key')).toEqual(read)
})

test('a key that was never written, or was cleared, reads as null', async () => {
  await setItem('updateChannel', 'beta')
  await clearStorage()
  expect(await getItem('updateChannel')).toBeNull()
})

test('what has begun to be written is read, removed and cleared like all else', async () => {
  void setItem('title', 'The Inn')
  expect(await getItem('title')).toBe('The Inn')
  void setItem('title', 'The Ferry')
  await deviceStore.removeItem('title')
  void setItem('imageUrl', 'cover')
  await clearStorage()
  expect(await AsyncStorage.getAllKeys()).toEqual([])
})

test('a page inside a play host tells it about a write', async () => {
  const postMessage = jest.fn()
  Object.assign(globalThis, { ReactNativeWebView: { postMessage } })

  await setItem('dynamicColor', 'on')
  expect(postMessage).not.toHaveBeenCalled()

  await AsyncStorage.setItem('webview-platform', 'android')
  await setItem('dynamicColor', 'off')
  expect(postMessage.mock.calls).toEqual([
    ['{"message":"AsyncStorageSet","key":"dynamicColor","value":"off"}'],
  ])
  Object.assign(globalThis, { ReactNativeWebView: undefined })
})

test('everything can be listed, also when one text is too large to read', async () => {
  await deviceStore.setItem('small', { a: 1 }, true)
  await deviceStore.setItem('huge', 'x')
  expect(await deviceStore.length()).toBe(2)
  expect(await deviceStore.key(2)).toBeNull()

  jest
    .mocked(AsyncStorage.getItem)
    .mockResolvedValueOnce('{"a":1}')
    .mockRejectedValueOnce(new Error('Row too big to fit into CursorWindow'))
  expect(await deviceStore.getAll()).toEqual([
    { key: 'small', value: '{"a":1}' },
    { key: 'huge', value: '' },
  ])
})
