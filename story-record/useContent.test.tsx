import { act, renderHook, waitFor } from '@testing-library/react-native'

import { scriptedService } from '../foundation/testing/scriptedService'
import { useToastStore } from '../kit/toasts/toastStore'
import { useContent } from './useContent'

test.each([
  ['scenario', 'inn', 'GetScenario', null],
  ['adventure', 'inn', 'GetAdventure', null],
  ['template', 'inn', 'GetAdventure', undefined],
  ['scenario', undefined, undefined, undefined],
])('%s %s is asked for with %s', async (contentType, shortId, operation, content) => {
  const { wrapper, sent } = scriptedService({
    GetScenario: () => ({ scenario: null }),
    GetAdventure: () => ({ adventure: null }),
  })
  const { result } = renderHook(() => useContent({ contentType, shortId }), { wrapper })
  expect(result.current.loading).toBe(shortId !== undefined)
  await act(async () => {})
  const asked = ['GetScenario', 'GetAdventure'].filter((name) => sent(name).length > 0)
  expect(asked).toEqual(operation ? [operation] : [])
  expect(result.current.content).toBe(content)
  expect(useToastStore.getState().current).toBeUndefined()
})

test('each failure is told once', async () => {
  const { wrapper } = scriptedService({
    GetScenario: async () => {
      await new Promise((lost) => setTimeout(lost, 20))
      throw new Error('No connection')
    },
  })
  const toasts: unknown[] = []
  useToastStore.subscribe(({ current }) => toasts.push(current?.title))
  const { result, rerender } = renderHook(() => useContent({ contentType: 'scenario', shortId: 'inn' }), {
    wrapper,
  })
  await waitFor(() => expect(toasts).toEqual(['Error loading content: No connection']))
  rerender({})
  expect(toasts).toHaveLength(1)
  await act(async () => {
    await result.current.refetch().catch(() => {})
  })
  expect(toasts).toHaveLength(2)
})
