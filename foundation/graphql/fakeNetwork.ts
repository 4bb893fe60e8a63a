import { createFakeIdentityService } from '../identity/fakeIdentityService'
import type { User } from '../user/useUser'

export interface FakeRequest {
  operationName: string
  variables: Record<string, unknown>
  headers: Record<string, string>
}

/** The `data` of an answer, or a whole response. Throw to lose the connection. */
export type FakeAnswer = (request: FakeRequest) => object | Response | Promise<object | Response>

export const graphqlError = (message: string, extensions?: object) =>
  Response.json({ errors: [{ message, extensions }] })

/** Whoever the request's ID token was made for. */
const holderOf = ({ headers }: FakeRequest): { sub: string; email?: string } =>
  JSON.parse(Buffer.from(headers.authorization.split('.')[1], 'base64url').toString())

/** The service's record of an account that it knows nothing about yet. */
export const newUser = ({ sub, email }: { sub: string; email?: string }): User => ({
  __typename: 'User',
  id: `user-${sub}`,
  email: email ?? null,
  username: null,
  firebaseUid: sub,
  createdAt: '2026-01-01T00:00:00Z',
  accessibleFeatures: [],
  isNewUser: true,
  isFirstAdventure: true,
  continueAdventure: null,
  isDeveloper: false,
  isCurator: false,
  isInternal: false,
  isAlpha: false,
  hasValorn: true,
  isEligibleForRewards: false,
  profile: null,
  shouldPromptReview: false,
  shouldPromptTribute: false,
  settings: {},
  defaultSettings: { safeSearch: true },
})

export const flagAnswer = (flags: Record<string, string>) => ({
  flagVariations: {
    __typename: 'FlagVariationsResponse',
    success: true,
    message: null,
    flagVariations: Object.entries(flags).map(([flagName, variationName]) => ({
      __typename: 'FlagVariation',
      id: `flag-${flagName}`,
      flagName,
      variationName,
    })),
  },
})

const usualAnswers: Record<string, FakeAnswer> = {
  UserContextGetUser: (request) => ({ user: newUser(holderOf(request)) }),
  GetFlagVariations: () => flagAnswer({}),
}

/**
 * For tests: everything the client reaches over the network. The identity service behaves like the real one;
 * the service's `answers` are scripted by operation name and may change on the way.
 */
export function installFakeNetwork(answers: Record<string, FakeAnswer> = {}) {
  const identity = createFakeIdentityService()
  const requests: FakeRequest[] = []
  const errorEvents: { message: string; extensions: object; path: unknown[] }[] = []
  const sockets = new Set<FakeSocket>()
  const network = { isDown: false }

  async function answerGraphQL(request: FakeRequest) {
    requests.push(request)
    const name = request.operationName
    const answer = (await (answers[name] ?? usualAnswers[name])?.(request)) ?? {}
    return answer instanceof Response ? answer : Response.json({ data: answer })
  }

  globalThis.fetch = async (input, init = {}) => {
    const url = String(input)
    const body = String(init.body)
    if (network.isDown) throw new TypeError('Network request failed')
    if (url.includes('/error/')) return Response.json(errorEvents.push(JSON.parse(body)))
    if (!url.endsWith('/graphql')) return identity.answer(url, body)
    return answerGraphQL({ ...JSON.parse(body), headers: init.headers })
  }

  /** The service's end of the GraphQL-over-WebSocket protocol. */
  class FakeSocket {
    static readonly CONNECTING = 0
    static readonly OPEN = 1
    static readonly CLOSING = 2
    static readonly CLOSED = 3

    readyState = FakeSocket.CONNECTING
    connectionParams?: Record<string, string>
    subscriptions = new Map<string, string>()
    onopen?: () => void
    onclose?: (event: object) => void
    onerror?: (event: object) => void
    onmessage?: (event: { data: string }) => void

    constructor(readonly url: string) {
      setTimeout(() => {
        if (network.isDown) {
          this.readyState = FakeSocket.CLOSED
          this.onerror?.({ type: 'error', target: this })
          return
        }
        this.readyState = FakeSocket.OPEN
        sockets.add(this)
        this.onopen?.()
      })
    }

    send(text: string) {
      const { type, id, payload } = JSON.parse(text)
      if (type === 'connection_init') {
        this.connectionParams = payload
        this.answer({ type: 'connection_ack' })
      }
      // The client begins to wait for it after it has sent.
      if (type === 'ping' && !network.isDown) setTimeout(() => this.answer({ type: 'pong' }))
      if (type === 'subscribe') this.subscriptions.set(id, payload.operationName)
      if (type === 'complete') this.subscriptions.delete(id)
    }

    answer(message: object) {
      this.onmessage?.({ data: JSON.stringify(message) })
    }

    close(code = 1000, reason = '') {
      this.readyState = FakeSocket.CLOSED
      sockets.delete(this)
      this.onclose?.({ code, reason, wasClean: true })
    }
  }
  Object.assign(globalThis, { WebSocket: FakeSocket })

  const subscribersOf = (operation: string) =>
    [...sockets].flatMap((socket) =>
      [...socket.subscriptions].filter(([, name]) => name === operation).map(([id]) => ({ socket, id })),
    )

  return {
    answers,
    identity,
    requests,
    requestsOf: (name: string) => requests.filter(({ operationName }) => operationName === name),
    errorEvents,
    sockets,
    network,
    subscribersOf,
    /** Sends a message to everybody who is subscribed. */
    push: (operation: string, data: object) =>
      subscribersOf(operation).forEach(({ socket, id }) =>
        socket.answer({ type: 'next', id, payload: { data } }),
      ),
  }
}
