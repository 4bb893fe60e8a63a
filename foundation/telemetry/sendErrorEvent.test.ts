import { config } from '../config/config'
import { crashReporter } from './crashReporter'
import { sendErrorEvent } from './sendErrorEvent'

const event = { message: 'qmr.test', extensions: { userId: 'mira' }, path: ['test'] }
const stage = config.HALVORN_RELEASE_STAGE

/** Answers the posts in turn: a status, or a failure without a response. */
function endpoint(...answers: (number | 'no network')[]) {
  const post = jest.spyOn(globalThis, 'fetch')
  for (const answer of answers) {
    if (answer === 'no network') post.mockRejectedValueOnce(new TypeError('Failed to fetch'))
    else post.mockResolvedValueOnce(new Response(null, { status: answer }))
  }
  return { posted: () => post.mock.calls.map(([, init]) => JSON.parse(String(init?.body))) }
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'debug').mockReturnValue()
  jest.spyOn(console, 'error').mockReturnValue()
})
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

test('an event names the release stage once on every attempt, and the caller keeps its own list', async () => {
  const { posted } = endpoint(500, 200)
  const locations = ['network_error']

  expect(await sendErrorEvent({ ...event, locations })).toBe(true)
  expect(posted()).toEqual([1, 2].map(() => ({ ...event, locations: ['network_error', stage] })))
  expect(locations).toEqual(['network_error'])
})

test('an endpoint that refuses is asked three times, at once and quietly', async () => {
  const { posted } = endpoint(500, 503, 500)
  expect(await sendErrorEvent(event)).toBe(false)
  expect(posted()).toHaveLength(3)
  expect(console.error).not.toHaveBeenCalled()
})

test('without a network it waits 1 s, then 2 s, then says so, and the crash reporter knew it before', async () => {
  const { posted } = endpoint('no network', 'no network', 'no network')
  const sending = sendErrorEvent(event)
  expect(crashReporter.lastLines().at(-1)).toContain('qmr.test')

  await jest.advanceTimersByTimeAsync(999)
  expect(posted()).toHaveLength(1)
  await jest.advanceTimersByTimeAsync(1)
  expect(posted()).toHaveLength(2)
  await jest.advanceTimersByTimeAsync(1999)
  expect(posted()).toHaveLength(2)
  await jest.advanceTimersByTimeAsync(1)
  expect(posted()).toHaveLength(3)

  expect(await sending).toBe(false)
  expect(console.error).toHaveBeenCalledTimes(1)
  expect(console.error).toHaveBeenCalledWith(
    'Failed to send error event after 3 attempts:',
    new TypeError('Failed to fetch'),
  )
})
