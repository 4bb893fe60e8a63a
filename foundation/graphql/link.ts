import { ApolloLink, HttpLink } from '@apollo/client'
import { SetContextLink } from '@apollo/client/link/context'
import { GraphQLWsLink } from '@apollo/client/link/subscriptions'
import { OperationTypeNode } from 'graphql'
import { createClient } from 'graphql-ws'

import { config } from '../config/config'
import { getCurrentUser, getFirebaseToken } from '../identity/identityService'
import { sendErrorEvent } from '../telemetry/sendErrorEvent'
import { callOffOutdated, reportErrors, retryFailedRequests } from './failedRequests'
import type { RenewToken } from './failedRequests'
import { keepChanges } from './keepChanges'
import { keepOrder } from './keepOrder'
import { keepTimeLimit } from './keepTimeLimit'
import { wordLostRequests } from './lostRequests'

const nameOperation = new SetContextLink(({ headers }, { operationName }) => ({
  headers: { ...headers, 'x-gql-operation-name': operationName },
  asker: getCurrentUser()?.uid,
}))

const authorize = new SetContextLink(async ({ headers, asker }, { operationType }) => {
  const person = getCurrentUser()
  // It waited for its turn or was repeated meanwhile, and would change what is somebody else's.
  if (operationType === OperationTypeNode.MUTATION && asker && person?.uid !== asker) {
    throw Object.assign(new Error('Somebody else has signed in'), { code: 'auth/user-mismatch' })
  }
  const { firebaseToken } = await getFirebaseToken(person)
  return firebaseToken ? { headers: { ...headers, authorization: `firebase ${firebaseToken}` } } : {}
})

async function connectionParams() {
  const identity = getCurrentUser()
  if (!identity) return undefined
  // A token that can't be fetched counts as none: a failure here would end the subscriptions for good.
  const { firebaseToken } = await getFirebaseToken(identity).catch(() => ({ firebaseToken: '' }))
  if (!firebaseToken) {
    void sendErrorEvent({
      message: 'No firebaseToken when establishing ws connection',
      extensions: {},
      path: ['apollo_context', 'GraphQLWsLink'],
      locations: [],
    })
  }
  return { Authorization: `firebase ${firebaseToken}` }
}

const LONGEST_WAIT = 10_000
const PING_INTERVAL = 20_000
/** A socket that a tunnel has swallowed looks open for many minutes; only its silence tells. */
const LONGEST_SILENCE = 5_000

const waitToReconnect = (retries: number) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, Math.min(LONGEST_WAIT, 1000 * 2 ** retries) * (0.5 + Math.random() / 2))
  })

interface LinkEvents {
  renewToken: RenewToken
  /** The service can be reached again. */
  onReconnected: () => void
  /** It can still be reached. */
  onHeartbeat?: () => void
}

/** The way of every operation to the service at `host` (name and port) and back. */
export function createLink(host: string, { renewToken, onReconnected, onHeartbeat }: LinkEvents) {
  const secure = config.NODE_ENV === 'development' ? '' : 's'
  let silence: ReturnType<typeof setTimeout>
  const subscriptions = createClient({
    url: `ws${secure}://${host}/graphql`,
    connectionParams,
    // Subscriptions outlive a lost connection, however long the person is in the tunnel.
    retryAttempts: Infinity,
    shouldRetry: () => true,
    retryWait: waitToReconnect,
    keepAlive: PING_INTERVAL,
    on: {
      connected: (_socket, _payload, wasRetry) => wasRetry && onReconnected(),
      ping: (isFromService) => {
        if (!isFromService) silence = setTimeout(() => subscriptions.terminate(), LONGEST_SILENCE)
      },
      pong: (isFromService) => {
        clearTimeout(silence)
        if (isFromService) onHeartbeat?.()
      },
      closed: () => clearTimeout(silence),
    },
  })
  // Of these, five deal with late and lost answers: `keepOrder` has a change wait for the one before it, `keepTimeLimit` gives
  // up, `retryFailedRequests` tries again at once, `keepChanges` lets no older answer undo a change, and `wordLostRequests`
  // words what is lost in the end. From there on it depends on what was asked: `autosave` sends what was typed until it
  // arrives, `askAgainAbout` finds out what has become of any other change, `askSparingly` has the AI work once more, and
  // `reconnection` asks for what screens are missing.
  return ApolloLink.from([
    wordLostRequests,
    nameOperation,
    keepOrder,
    keepTimeLimit,
    retryFailedRequests(renewToken),
    reportErrors(renewToken),
    authorize,
    callOffOutdated,
    ApolloLink.split(
      ({ operationType }) => operationType === OperationTypeNode.SUBSCRIPTION,
      new GraphQLWsLink(subscriptions),
      keepChanges.concat(new HttpLink({ uri: `http${secure}://${host}/graphql` })),
    ),
  ])
}
