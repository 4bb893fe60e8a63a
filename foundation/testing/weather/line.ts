import { ApolloClient, ApolloLink } from '@apollo/client'
import { SetContextLink } from '@apollo/client/link/context'
import { parse } from 'graphql'
import type { DocumentNode } from 'graphql'

import { createCache } from '../../graphql/cache'
import { graphqlError, installFakeNetwork } from '../../graphql/fakeNetwork'
import { createLink } from '../../graphql/link'
import { timeLimits } from '../../graphql/lostRequests'
import type { Operations } from '../../graphql/operations'
import { catchUp } from '../../graphql/reconnection'
import type { VariablesOf } from '../scriptedService'
import { checkRequest, completeAnswer } from '../serviceSchema'
import type { Request } from '../serviceSchema'
import { inTurn } from './time'

/**
 * What becomes of a request, in the words of the local service's switches. "Swallowed": nobody hears of it again. "Cut
 * short": half of the answer arrives.
 */
export type Fate =
  | 'refused'
  | 'failed'
  | 'droppedBefore'
  | 'droppedAfter'
  | 'swallowedBefore'
  | 'swallowedAfter'
  | 'unavailable'
  | 'timedOut'
  | 'cutShort'

export interface Trip {
  /** In milliseconds, as is the way back. */
  there?: number
  back?: number
  fate?: Fate
}

/**
 * What the service does, by operation name. Its answers give the facts that matter. `sentAt` is the request's place among
 * all that the device has sent; what is repeated keeps its own.
 */
export type Service = {
  [Name in keyof Operations]?: (asked: VariablesOf<Operations[Name]>, sentAt: number) => object
}

export type Line = ReturnType<typeof createLine>

const documents = new Map<string, DocumentNode>()

function documentOf(text: string) {
  const document = documents.get(text) ?? parse(text, { noLocation: true })
  documents.set(text, document)
  return document
}

/** `success` false wherever it is asked for. */
const refusal = new Proxy(
  {},
  { get: (_, field) => (field === '__typename' ? undefined : { success: false, message: 'Not now' }) },
)

type NamedRequest = Request & { operationName: string }
const isChange = (body: string) => body.includes('"query":"mutation')

const lostConnection = () => new TypeError('Network request failed')

/** Read at once, unlike a real response: answers that come together must not overtake each other. */
const arrivedWith = (text: string, status = 200) =>
  ({ status, headers: new Headers(), text: async () => text }) as Response

/** Rejects as soon as the request is called off. */
const travel = (milliseconds: number, signal?: AbortSignal | null) =>
  new Promise<void>((resolve, reject) => {
    const timer = milliseconds < Infinity ? setTimeout(resolve, milliseconds) : undefined
    signal?.addEventListener('abort', () => {
      clearTimeout(timer)
      reject(signal.reason)
    })
  })

/**
 * For tests in fake time: a client with the app's own links and cache, and the way from it to a service and back. Each
 * request takes the next trip that was planned for its name, or a short one.
 */
export function createLine(service: Service, note: (what: string) => void) {
  const trips = new Map<string, Trip[]>()
  const underway = new Set<string>()
  /** Changes that haven't reached the service yet. */
  const coming = new Set<string>()
  let isDown = false
  let isRestarting = false
  /** Nothing was ever lost on it. */
  let isFair = true

  /** How often the app was started. A former run's requests may still arrive, but nobody hears the answers. */
  let run = 1

  let requests = 0
  /** Of each change its place among all requests, which it keeps when it is repeated. */
  const places = new Map<string, number>()
  /** When each question was first asked that still waits for its answer. */
  const waiting = new Map<string, number>()
  /** The answers that have arrived, each with the place from which on requests could know of it. */
  const told: { answer: string; knownFrom: number }[] = []

  installFakeNetwork()
  const identityService = globalThis.fetch
  globalThis.fetch = async (address, init = {}) => {
    if (!String(address).endsWith('/graphql')) return identityService(address, init)
    const hasEnded = () => new Headers(init.headers).get('x-run') !== String(run)
    if (hasEnded()) await travel(Infinity, init.signal)
    const body = String(init.body)
    underway.add(body)
    const arrival = carry(body, init.signal).finally(() => underway.delete(body))
    return arrival.finally(() => hasEnded() && travel(Infinity, init.signal))
  }

  async function carry(body: string, signal?: AbortSignal | null) {
    const { query, ...sent } = JSON.parse(body)
    const request: NamedRequest = { ...sent, query: documentOf(query) }
    const { operationName: name } = request
    const { there = 40, back = 40, fate } = trips.get(name)?.shift() ?? {}
    isFair &&= !fate
    const tell = (sign: string, what = '') => name.startsWith('EventHook') || note(`${sign} ${name} ${what}`)
    const sentAt = (isChange(body) && places.get(body)) || ++requests
    places.set(body, sentAt)
    const began = waiting.get(body) ?? Date.now()
    waiting.set(body, began)

    tell('→', `${JSON.stringify(request.variables)} ${there} + ${back} ${fate ?? ''}`)
    if (isChange(body)) coming.add(body)
    await travel(there, signal).finally(() => coming.delete(body))
    if (isDown || fate === 'droppedBefore') throw lostConnection()
    if (fate === 'swallowedBefore') await travel(Infinity, signal)
    if (fate === 'unavailable' || isRestarting) return arrivedWith('<html>', 503)
    const answer = fate === 'failed' ? undefined : await answerTo(request, fate === 'refused', sentAt)
    tell('●')
    if (fate === 'swallowedAfter') await travel(Infinity, signal)
    await travel(back, signal)
    await inTurn()
    if (isDown || fate === 'droppedAfter') throw lostConnection()
    if (fate === 'timedOut') return arrivedWith('<html>', 504)
    if (fate === 'cutShort' && answer) return arrivedWith(answer.slice(0, answer.length / 2))
    tell('←')
    if (!answer) return graphqlError('The service is ill')
    waiting.delete(body)
    // Saves wait for what was asked before, but neither for ever nor for each other.
    const isAwaited = !isChange(body) && Date.now() - began < timeLimits.typing
    told.push({ answer, knownFrom: isAwaited ? sentAt : requests })
    return arrivedWith(answer)
  }

  /** As things stand at this moment. */
  async function answerTo(request: NamedRequest, isRefused: boolean, sentAt: number) {
    checkRequest(request)
    const answer = service[request.operationName as keyof Service] as
      ((asked: object, sentAt: number) => object) | undefined
    const facts = isRefused ? refusal : (answer?.(request.variables, sentAt) ?? {})
    return JSON.stringify({ data: await completeAnswer(request, facts) })
  }

  function newClient() {
    const headers = { 'x-run': String(run) }
    const link = createLink('quillmere.test', { renewToken: async () => '', onReconnected: () => {} })
    return new ApolloClient({
      cache: createCache(),
      link: ApolloLink.from([new SetContextLink(() => ({ headers })), link]),
      devtools: { enabled: false },
    })
  }
  let client = newClient()

  function light() {
    isDown = false
    isRestarting = false
    catchUp(client)
  }

  return {
    get client() {
      return client
    },
    /** The phone has ended the app, and somebody starts it again. */
    startAnew() {
      run++
      isFair = false
      client = newClient()
    },
    isFair: () => isFair,
    isChanging: () => [...underway].some(isChange),
    /** The service may still hear of a change that has left. */
    isSending: () => coming.size > 0,
    /** Whether the request at this place could know of a word. */
    couldKnow: (word: string, sentAt: number) =>
      told.some(({ answer, knownFrom }) => knownFrom < sentAt && answer.includes(`"${word}"`)),
    /** Fair weather from now on. */
    clear() {
      trips.clear()
      light()
    },
    deeds: {
      /** How the next request of this name travels. */
      trip: (name: keyof Operations, trip: Trip) => void trips.set(name, [...(trips.get(name) ?? []), trip]),
      /** Nothing reaches the service, or comes back. */
      tunnel() {
        isDown = true
        isFair = false
      },
      /** A gateway answers for the service. */
      restart() {
        isRestarting = true
        isFair = false
      },
      light,
    },
  }
}
