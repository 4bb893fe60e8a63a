import { ApolloClient, ApolloLink, gql } from '@apollo/client'
import { RetryLink } from '@apollo/client/link/retry'
import { NEVER, of, Subject, throwError } from 'rxjs'

import { appTurns } from '../testing/weather/appState'
import { createCache } from './cache'
import { keepOrder } from './keepOrder'
import { keepTimeLimit } from './keepTimeLimit'
import { timeLimits } from './lostRequests'
import { requestChange } from './requestChange'

const SAVE = gql`
  mutation Save($mode: String) {
    save(mode: $mode) {
      success
      message
    }
  }
`

const accepted = of({ data: { save: { __typename: 'Response', success: true, message: null } } })
const lost = throwError(() => new TypeError('Network request failed'))

/** `ways` is what becomes of one try after another; the rest arrive. */
function openSettings(...ways: ReturnType<ApolloLink.ForwardFunction>[]) {
  const tried: string[] = []
  const service = new ApolloLink(({ variables }) => {
    tried.push(variables.mode)
    return ways.shift() ?? accepted
  })
  const client = new ApolloClient({
    cache: createCache(),
    link: ApolloLink.from([keepOrder, keepTimeLimit, new RetryLink({ attempts: { max: 5 } }), service]),
    devtools: { enabled: false },
  })
  const choose = (mode: string | (() => Promise<{ mode: string }>), queue = 'settings') =>
    requestChange(client, SAVE, typeof mode === 'string' ? { mode } : mode, { queue })
  return { tried, choose }
}

beforeEach(() => void jest.useFakeTimers())

test('the last choice is the last to arrive, also when an earlier one has to be repeated', async () => {
  const { tried, choose } = openSettings(lost, accepted, lost)
  void choose('moderate')
  expect(tried).toEqual(['moderate'])
  void choose('safe')
  await choose('dark', 'looks')
  await jest.advanceTimersByTimeAsync(5000)
  expect(tried).toEqual(['moderate', 'dark', 'moderate', 'moderate', 'safe'])
})

test('a choice that was swallowed holds up the next ones no longer than its time limit', async () => {
  const { tried, choose } = openSettings(NEVER)
  void choose('moderate')
  let latest = 'strict'
  void choose(async () => ({ mode: latest }))
  latest = 'safe'
  await jest.advanceTimersByTimeAsync(timeLimits.anyChange - 1)
  expect(tried).toEqual(['moderate'])
  await jest.advanceTimersByTimeAsync(10)
  expect(tried).toEqual(['moderate', 'safe'])
})

test('a choice that waits for another one goes out though the app was left, where no timer runs', async () => {
  const answer = new Subject<ApolloLink.Result>()
  const { tried, choose } = openSettings(answer)
  void choose('moderate')
  const last = choose('safe')
  appTurns('background')
  answer.next({ data: { save: { __typename: 'Response', success: true, message: null } } })
  answer.complete()
  await last
  expect(tried).toEqual(['moderate', 'safe'])
  appTurns('active')
})
