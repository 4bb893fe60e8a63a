import { act, renderHook } from '@testing-library/react-native'

import { useSmartState } from './useSmartState'

test.each([
  ['keeps a list that an equal one follows', ['a'], ['a'], false],
  ['takes a list with another entry', ['a'], ['b'], true],
  ['takes an equal object, for only lists are compared', { a: 1 }, { a: 1 }, true],
  ['takes a function as the value that it is', undefined, () => 1, true],
])('%s', (_, held: unknown, next: unknown, isTaken) => {
  const { result } = renderHook(() => useSmartState(held))
  act(() => result.current[1](next))
  expect(result.current[0]).toBe(isTaken ? next : held)
})
