import { ApolloClient, gql } from '@apollo/client'

import { signInAnonymously, signOut } from '../identity/identityService'
import { sleep } from '../testing/sleep'
import { createCache } from './cache'
import { graphqlError, installFakeNetwork } from './fakeNetwork'
import { createLink } from './link'
import { timeLimits } from './lostRequests'
import { once } from './once'
import { requestChange } from './requestChange'

const TIP = gql`
  mutation Tip($amount: Int, $input: TipInput) {
    tip(amount: $amount, input: $input)
  }
`

let network: ReturnType<typeof installFakeNetwork>
let client: ApolloClient
const renewToken = jest.fn()

beforeEach(async () => {
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockReturnValue()
  jest.spyOn(console, 'debug').mockReturnValue()
  renewToken.mockReset().mockResolvedValue('renewed')
  network = installFakeNetwork({ Tip: () => ({ tip: true }) })
  await signOut()
  client = new ApolloClient({
    cache: createCache(),
    link: createLink('quillmere.test', { renewToken, onReconnected: () => {} }),
    devtools: { enabled: false },
  })
})

/** What comes of a tip once all its tries are over. */
async function tip(variables: object = { amount: 5 }) {
  const outcome = client.mutate({ mutation: TIP, variables }).then(
    ({ data }) => data,
    (error) => error.message,
  )
  await jest.advanceTimersByTimeAsync(10_000)
  return outcome
}

const lostConnection = () => {
  throw new TypeError('Network request failed')
}

test('a request carries its name, and the token of whoever is signed in', async () => {
  await tip()
  await signInAnonymously()
  await tip()
  const [before, after] = network.requestsOf('Tip')
  expect(before.headers).toMatchObject({ 'x-gql-operation-name': 'Tip' })
  expect(before.headers).not.toHaveProperty('authorization')
  expect(after.headers.authorization).toMatch(/^firebase \S+\.\S+\.$/)
})

test('a lost connection is tried five times, then put into words', async () => {
  network.answers.Tip = lostConnection
  expect(await tip()).toBe('No connection to Quillmere')
  expect(network.requestsOf('Tip')).toHaveLength(5)
  expect(network.errorEvents[0]).toMatchObject({
    message: 'Network request failed',
    path: ['apollo_context', 'Tip'],
    locations: ['network_error', 'local'],
  })
})

test.each([
  ['an error', () => graphqlError('Out of ink')],
  ['status 500', () => new Response('', { status: 500 })],
  ['an empty answer', () => ({ tip: null })],
  ['a refusal', () => ({ tip: { success: false, message: 'They have it already' } })],
])(
  'a change whose first answer got lost may be made, also where its repetition meets %s',
  async (_, fail) => {
    network.answers.Tip = () => (network.requestsOf('Tip').length > 1 ? fail() : lostConnection())
    const outcome = requestChange(client, TIP, {})
    await jest.advanceTimersByTimeAsync(10_000)
    expect(await outcome).toMatchObject({ outcome: 'lost' })
  },
)

test('a service that stays out of reach is reported once a minute', async () => {
  network.answers.Tip = lostConnection
  for (let seconds = 0; seconds < 120; seconds += 10) await tip()
  expect(network.errorEvents).toHaveLength(2)
})

test('a request with a time limit is called off when it is over, with its repetitions', async () => {
  network.answers.Tip = () => new Promise(() => {})
  const outcome = requestChange(client, TIP, {}, { timeLimit: 3000 })
  await jest.advanceTimersByTimeAsync(3000)
  expect(await outcome).toEqual({ outcome: 'lost', message: 'No connection to Quillmere' })

  network.answers.Tip = lostConnection
  void requestChange(client, TIP, {}, { timeLimit: 500 })
  await jest.advanceTimersByTimeAsync(500)
  const tries = network.requestsOf('Tip').length
  await jest.advanceTimersByTimeAsync(20_000)
  expect(network.requestsOf('Tip')).toHaveLength(tries)
})

test.each([
  ['a change', timeLimits.anyChange, 504, 5],
  ['the work of an AI', timeLimits.work, 503, 5],
  ['the work of an AI', timeLimits.work, 504, 1],
])('%s (%i ms) that a gateway answers with %i goes out %i times', async (_, timeLimit, status, times) => {
  network.answers.Tip = () => new Response('<html>', { status })
  const outcome = requestChange(client, TIP, {}, { timeLimit })
  await jest.advanceTimersByTimeAsync(10_000)
  expect(await outcome).toMatchObject({ outcome: 'lost' })
  expect(network.requestsOf('Tip')).toHaveLength(times)
})

test('a request waits on after the phone has slept, and no longer than its time limit', async () => {
  let arrive = (_answer: object) => {}
  network.answers.Tip = () => new Promise((resolve) => (arrive = resolve))
  const saved = requestChange(client, TIP, {}, { timeLimit: 15_000 })
  await jest.advanceTimersByTimeAsync(2000)
  sleep(3_600_000)
  await jest.advanceTimersByTimeAsync(10_000)
  arrive({ tip: { success: true, message: null } })
  expect(await saved).toMatchObject({ outcome: 'accepted' })

  const swallowed = requestChange(client, TIP, {}, { timeLimit: 15_000 })
  await jest.advanceTimersByTimeAsync(2000)
  sleep(3_600_000)
  await jest.advanceTimersByTimeAsync(13_000)
  expect(await swallowed).toMatchObject({ outcome: 'lost' })
})

test('what must not happen twice is sent once, without the mark that says so', async () => {
  network.answers.Tip = lostConnection
  await tip(once({ amount: 5 }))
  await tip({ input: { skipRetryLink: true } })
  expect(network.requestsOf('Tip').map(({ variables }) => variables)).toEqual([
    { amount: 5 },
    { input: { skipRetryLink: true } },
  ])
})

test('a change that is repeated after somebody else has signed in is not sent in their name', async () => {
  await signInAnonymously()
  network.answers.Tip = lostConnection
  const outcome = requestChange(client, TIP, {})
  await jest.advanceTimersByTimeAsync(0)
  await signOut()
  await signInAnonymously()
  await jest.advanceTimersByTimeAsync(10_000)
  expect(await outcome).toMatchObject({ outcome: 'failed' })
  expect(network.requestsOf('Tip')).toHaveLength(1)
})

test('an expired session is renewed, and the caller sees only the second answer', async () => {
  network.answers.Tip = ({ headers }) =>
    headers.authorization === 'firebase renewed' ? { tip: true } : graphqlError('Session has expired')
  expect(await tip()).toEqual({ tip: true })
  expect(renewToken).toHaveBeenCalledTimes(1)
  expect(network.errorEvents).toEqual([])
})

test('a change that is too late once its session is renewed is not sent again', async () => {
  let isOutdated = false
  network.answers.Tip = () => graphqlError('Session has expired')
  renewToken.mockImplementation(async () => {
    isOutdated = true
    return 'renewed'
  })
  const outcome = requestChange(client, TIP, {}, { isOutdated: () => isOutdated })
  await jest.advanceTimersByTimeAsync(10_000)
  expect(await outcome).toMatchObject({ outcome: 'lost' })
  expect(network.requestsOf('Tip')).toHaveLength(1)
})

test('a session that cannot be renewed fails with its own error', async () => {
  renewToken.mockResolvedValue('')
  network.answers.Tip = () => graphqlError('Session has expired')
  expect(await tip()).toBe('Session has expired')
  expect(network.requestsOf('Tip')).toHaveLength(1)
  expect(network.errorEvents).toMatchObject([{ message: 'No token on refresh' }])
})

test.each([
  [
    ['Out of luck', 'Out of scales'],
    ['Out of luck', 'Out of scales'],
  ],
  [['Not Authorized', 'Out of scales'], []],
  [['Out of luck', 'Not Authorized', 'Out of scales'], ['Out of luck']],
])('of the errors %j it reports %j', async (messages, reported) => {
  network.answers.Tip = () =>
    Response.json({ errors: messages.map((message) => ({ message, path: ['tip'] })) })
  await tip()
  expect(network.requestsOf('Tip')).toHaveLength(1)
  expect(network.errorEvents.map(({ message }) => message)).toEqual(reported)
})
