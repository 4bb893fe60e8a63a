import { act, renderHook, waitFor } from '@testing-library/react-native'

import { scriptedService } from '../testing/scriptedService'
import { useResources } from './useResources'

test('balances are numbers once they are known, and are asked for one at a time', async () => {
  const balance = (id: string, currentBalance: string) => ({
    __typename: 'ResourceBalance',
    id,
    currentBalance,
  })
  const service = scriptedService({
    GetResources: () => ({
      user: {
        __typename: 'User',
        id: 'mira',
        creditsBalance: balance('credits', '1500'),
        scalesBalance: balance('scales', '12.5'),
      },
    }),
  })
  const { result } = renderHook(() => useResources(), service)
  expect(result.current).toMatchObject({ credits: NaN, scales: NaN })
  result.current.refetch()
  await waitFor(() => expect(result.current).toMatchObject({ credits: 1500, scales: 12.5 }))
  expect(['credits', 'scales', 'toString'].map(result.current.getResourceBalance)).toEqual([1500, 12.5, 0])
  expect(service.sent('GetResources')).toHaveLength(1)
  await act(async () => result.current.refetch())
  expect(service.sent('GetResources')).toHaveLength(2)
})
