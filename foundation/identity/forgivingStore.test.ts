import AsyncStorage from '@react-native-async-storage/async-storage'

import { forgivingStore } from './forgivingStore'

test('a full store leaves the session in memory, and no outdated one for the next start', async () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const store = forgivingStore(AsyncStorage)
  await store.setItem('session', 'the one before')

  const isFull = jest.spyOn(AsyncStorage, 'setItem').mockRejectedValue(new Error('The quota is exceeded'))
  await store.setItem('session', 'mira')
  expect(await store.getItem('session')).toBe('mira')
  expect(await AsyncStorage.getItem('session')).toBeNull()

  isFull.mockRestore()
  await store.removeItem('session')
  expect(await store.getItem('session')).toBeNull()
})
