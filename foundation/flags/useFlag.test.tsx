import { renderHook, waitFor } from '@testing-library/react-native'

import { flagAnswer } from '../graphql/fakeNetwork'
import { scriptedService } from '../testing/scriptedService'
import { useFlag } from './useFlag'

const serviceWith = (flags: Record<string, string>) =>
  scriptedService({
    GetFlagVariations: () => flagAnswer(flags),
    EventHookSendExperimentEventNative: () => ({
      sendExperimentEvent: { __typename: 'SendEventResponse', success: true },
    }),
  })

const reports = (service: ReturnType<typeof serviceWith>) =>
  service.sent('EventHookSendExperimentEventNative').map(({ input }) => input)

test('a flag asked for too early takes its variation once the list is there', async () => {
  const service = serviceWith({ tribute: 'true' })
  const { result } = renderHook(() => useFlag(), service)
  expect(result.current.getFlagVariation('tribute')).toBeNull()
  await waitFor(() => expect(result.current.getFlagVariation('tribute')).toBe('true'))
  expect(reports(service)).toEqual([{ eventName: 'flag-tribute', variation: 'true' }])
})

test('each component reports the first answer of a flag, from one list', async () => {
  const service = serviceWith({ quick_start: 'old', empty: '' })
  const [play, home] = [renderHook(() => useFlag(), service), renderHook(() => useFlag(), service)]
  for (const { result } of [play, home, play]) {
    await waitFor(() => expect(result.current.getFlagVariation('quick_start')).toBe('old'))
    expect(result.current.getFlagVariation('empty')).toBeNull()
    expect(result.current.getFlagVariation('unknown')).toBeNull()
  }
  expect(reports(service)).toHaveLength(2)
  expect(service.sent('GetFlagVariations')).toHaveLength(1)
})

test('an experiment that did not run when asked first stays off', async () => {
  const service = serviceWith({ tribute: 'true' })
  const { result } = renderHook(() => useFlag(), service)
  await waitFor(() => expect(result.current.flagVariations.size).toBe(1))
  expect(result.current.getFlagVariation('tribute', { shouldRunExperiment: () => false })).toBeNull()
  expect(result.current.getFlagVariation('tribute', { shouldRunExperiment: () => true })).toBeNull()
  expect(reports(service)).toEqual([])
})

test('a skipped list is not asked for', () => {
  const service = serviceWith({ tribute: 'true' })
  const { result } = renderHook(() => useFlag(true), service)
  expect(result.current.flagVariations.size).toBe(0)
  expect(service.sent('GetFlagVariations')).toEqual([])
})
