/*
 * Fills a store by making its setItem fail, then checks both what forgivingStore still gives and
 * what is left in AsyncStorage for the next start.
 */
import AsyncStorage from '@react-native-async-storage/async-storage'

import { forgivingStore } from './forgivingStore'

const session = (uid: string, accessToken: string) => JSON.stringify({ uid, accessToken })

test.each([
  ["the same person's last session", session('mira', 'old'), session('mira', 'old')],
  ["nobody else's", session('tobias', 'old'), null],
])('a full store keeps the session in memory, and for the next start %s', async (_, before, next) => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const store = forgivingStore(AsyncStorage)
  await store.setItem('session', before)

  const isFull = jest.spyOn(AsyncStorage, 'setItem').mockRejectedValue(new Error('The quota is exceeded'))
  await store.setItem('session', session('mira', 'new'))
  expect(await store.getItem('session')).toBe(session('mira', 'new'))
  // Asks the store beneath, since the copy in memory is gone after a restart.
  expect(await AsyncStorage.getItem('session')).toBe(next)

  isFull.mockRestore()
  // Must clear the copy in memory too, or getItem would still give Mira's new session.
  await store.removeItem('session')
  expect(await store.getItem('session')).toBeNull()
})
