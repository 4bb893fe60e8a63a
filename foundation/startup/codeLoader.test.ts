import { untilConnected, withSharedCode } from './codeLoader'

beforeEach(() => jest.useFakeTimers())

test('code that a lost connection keeps away arrives once the connection is back', async () => {
  const load = jest.fn().mockResolvedValue(undefined)
  for (let tries = 0; tries < 10; tries++) load.mockRejectedValueOnce(new TypeError('Failed to fetch'))
  const arrived = jest.fn()
  void untilConnected(load)('story.js').then(arrived)
  await jest.advanceTimersByTimeAsync(30_000)
  expect(arrived).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(arrived).toHaveBeenCalled()
})

test('code that the server refuses is a failure at once', async () => {
  const load = jest.fn().mockRejectedValue(new Error('SyntaxError in story.ts'))
  await expect(untilConnected(load)('story.js')).rejects.toThrow('story.ts')
})

test('what several parts share comes with each of them', async () => {
  const load = jest.fn().mockResolvedValue(undefined)
  await withSharedCode(load, 'shared.js')('story.js')
  expect(load.mock.calls).toEqual([['shared.js'], ['story.js']])
})

test('a phone, which has no page, starts all the same', async () => {
  expect(globalThis).not.toHaveProperty('document')
  await expect(import('./patientLoading')).resolves.toBeDefined()
})
