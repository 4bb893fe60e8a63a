import AsyncStorage from '@react-native-async-storage/async-storage'
import { act, renderHook, waitFor } from '@testing-library/react-native'

import { StringLocalStoredItemSet } from './StoredItemSet'
import { useLocalStorageSetMembershipHandler } from './useLocalStorageSetMembershipHandler'

const openSet = async () => new StringLocalStoredItemSet('hidden')

test('a control starts from what is stored, stores what it is set to, and follows when asked', async () => {
  await AsyncStorage.setItem('hidden', '["a"]')
  const { result, rerender } = renderHook<ReturnType<typeof useLocalStorageSetMembershipHandler>, string>(
    (item) => useLocalStorageSetMembershipHandler(item, openSet),
    { initialProps: 'a' },
  )
  await waitFor(() => expect(result.current.isInLocalStorageSetState).toBe(true))

  rerender('b')
  await waitFor(() => expect(result.current.isInLocalStorageSetState).toBe(false))
  await act(() => result.current.setIsInLocalStorageSet(true))
  expect(result.current.isInLocalStorageSetState).toBe(true)
  expect(await AsyncStorage.getItem('hidden')).toContain('"b"')

  await AsyncStorage.clear()
  await act(() => result.current.refreshState())
  expect(result.current.isInLocalStorageSetState).toBe(false)
})
