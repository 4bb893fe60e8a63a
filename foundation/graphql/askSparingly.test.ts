import { ApolloClient, gql } from '@apollo/client'

import { useToastStore } from '../../kit/toasts/toastStore'
import { appTurns } from '../testing/weather/appState'
import { askSparingly } from './askSparingly'
import { createCache } from './cache'
import { graphqlError, installFakeNetwork } from './fakeNetwork'
import { createLink } from './link'
import { timeLimits } from './lostRequests'
import { once } from './once'

const WRITE = gql`
  mutation Write {
    write
  }
`

const told = () => useToastStore.getState().current?.title

beforeEach(() => {
  jest.useFakeTimers()
  useToastStore.setState(useToastStore.getInitialState(), true)
  for (const kind of ['debug', 'warn', 'error'] as const) jest.spyOn(console, kind).mockReturnValue()
})

/** Has the AI write something. `ways` is what becomes of one request after another; the rest are answered. */
function askForText(...ways: (() => object)[]) {
  const network = installFakeNetwork({ Write: () => ways.shift()?.() ?? { write: 'Rain.' } })
  const client = new ApolloClient({
    cache: createCache(),
    link: createLink('quillmere.test', { renewToken: async () => '', onReconnected: () => {} }),
    devtools: { enabled: false },
  })
  const write = () => client.mutate({ mutation: WRITE, variables: once({}), context: { timeLimit: 360_000 } })
  const text = askSparingly(client, write).then(
    ({ data }) => (data as { write: string }).write,
    ({ message }) => message,
  )
  return { text, ...network }
}

const lost = () => {
  throw new TypeError('Network request failed')
}
const lostWhileAway = () => {
  appTurns('background')
  appTurns('active')
  return lost()
}
const gateway = (status: number) => new Response('<html>', { status })
const swallowed = () => new Promise<object>(() => {})

const noConnection = 'No connection to Quillmere'

test.each([
  ['answered', [], 1, 'Rain.'],
  ['lost', [lost], 2, 'Rain.'],
  ['lost twice', [lost, lost], 2, noConnection],
  ['lost in an absence, and once more', [lostWhileAway, lost], 3, 'Rain.'],
  ['lost in two absences, and once more', [lostWhileAway, lostWhileAway, lost], 4, 'Rain.'],
  ['lost again and again after an absence', [lostWhileAway, lost, lost], 3, noConnection],
  ['swallowed until its time was up', [swallowed], 1, noConnection],
  ['cut off by a gateway whose time was up', [() => gateway(504)], 1, noConnection],
  ['answered by a gateway until the service was there again', [() => gateway(502)], 2, 'Rain.'],
  ['answered by an error', [() => graphqlError('The AI is ill')], 1, 'The AI is ill'],
])('what was %s', async (_, ways, times, outcome) => {
  const { text, requestsOf } = askForText(...ways)
  await jest.advanceTimersByTimeAsync(timeLimits.work + 10_000)
  expect([await text, requestsOf('Write').length]).toEqual([outcome, times])
  expect(told()).toBeUndefined()
})

test('a lift that takes a minute costs no answer', async () => {
  const { text, network, requestsOf } = askForText(() => {
    network.isDown = true
    return lost()
  })
  await jest.advanceTimersByTimeAsync(60_000)
  expect(told()).toMatch(/^No connection/)
  network.isDown = false
  await jest.advanceTimersByTimeAsync(5000)
  expect([await text, requestsOf('Write').length]).toEqual(['Rain.', 2])
})

test('the service that is waited for is reported missing once', async () => {
  const { text, answers, errorEvents } = askForText(lost)
  answers.Reach = lost
  await jest.advanceTimersByTimeAsync(600_000)
  delete answers.Reach
  await jest.advanceTimersByTimeAsync(5000)
  expect([await text, errorEvents.length]).toEqual(['Rain.', 1])
})
