import { ApolloLink, CombinedGraphQLErrors } from '@apollo/client'
import { ErrorLink } from '@apollo/client/link/error'
import { RetryLink } from '@apollo/client/link/retry'
import type { GraphQLFormattedError } from 'graphql'
import { defer, mergeMap, of, throwError } from 'rxjs'

import { sendErrorEvent } from '../telemetry/sendErrorEvent'
import { isTimeUp } from './keepTimeLimit'
import { isLost, timeLimits } from './lostRequests'
import { perClient } from './perClient'

/** Fetches a new ID token; gives an empty text when there is none to be had. */
export type RenewToken = () => Promise<string>

const TRIES = 5

const isExpired = (message: string) => message.includes('Session has expired')
const isForbidden = (message: string) => message.includes('Not Authorized')

function authorize(operation: ApolloLink.Operation, token: string) {
  operation.setContext(({ headers }) => ({
    headers: { ...headers, authorization: `firebase ${token}` },
  }))
}

interface OnceVariables {
  skipRetryLink?: boolean
  input?: { skipRetryLink?: boolean } | null
}

const isOutdated = ({ getContext }: ApolloLink.Operation) => Boolean(getContext().isOutdated?.())

/** Goes right before the link that sends: a phone may fall asleep while the token is renewed. */
export const callOffOutdated = new ApolloLink((operation, forward) =>
  isOutdated(operation) ? throwError(() => new Error('It is too late for that')) : forward(operation),
)

/** Sends an operation again when its request failed, unless its variables or its age forbid it. */
export const retryFailedRequests = (renewToken: RenewToken) =>
  new RetryLink({
    delay: { initial: 200, max: 2000, jitter: true },
    attempts: async (tries, operation, error) => {
      const { skipRetryLink, input }: OnceVariables = operation.variables
      if (skipRetryLink || input?.skipRetryLink || isOutdated(operation)) return false
      // It would take as long again.
      if (isTimeUp(error) && operation.getContext().timeLimit === timeLimits.work) return false
      if (isExpired(error.message)) {
        const token = await renewToken()
        if (!token) {
          void sendErrorEvent({
            message: 'No firebaseToken on retryLink',
            extensions: operation.extensions ?? {},
            path: ['apollo_context', 'retryLink', operation.operationName],
            locations: [],
          })
        }
        authorize(operation, token)
      }
      if (isLost(error)) operation.setContext({ hasLostTry: true })
      return tries < TRIES
    },
  })

/** In milliseconds: what waits for a service that is out of reach goes out, and is lost, again and again. */
const PAUSE_AFTER_LOSS = 60_000
/** When it was last reported that an operation got lost, by its name. */
const reportedLosses = perClient(() => new Map<string | undefined, number>())

function isKnownLoss(error: Error, operation: ApolloLink.Operation) {
  if (!isLost(error)) return false
  const reported = reportedLosses(operation)
  const { operationName } = operation
  if (Date.now() < (reported.get(operationName) ?? 0) + PAUSE_AFTER_LOSS) return true
  reported.set(operationName, Date.now())
  return false
}

/**
 * Reports what went wrong, error by error. An operation whose session has expired gets a new token and is sent
 * once more. Of what `mayFail`, or comes too late, nobody needs to know.
 */
export const reportErrors = (renewToken: RenewToken) =>
  new ErrorLink(({ error, result, operation, forward }) => {
    if (operation.getContext().mayFail || isOutdated(operation)) return
    const answered: readonly GraphQLFormattedError[] = CombinedGraphQLErrors.is(error) ? error.errors : []

    for (const { message, extensions = {}, path, locations } of answered) {
      if (isExpired(message)) return sendAgain()
      if (isForbidden(message)) return console.warn('Not Authorized')
      void sendErrorEvent({
        message,
        extensions,
        path: ['apollo_context', path, operation.operationName],
        locations,
      })
    }
    if (answered.length > 0) return
    if (isExpired(error.message)) return sendAgain()
    if (isForbidden(error.message)) return console.warn('Not Authorized')
    if (['undefined', 'null'].includes(error.message)) return console.warn('Unknown network error')
    if (isKnownLoss(error, operation)) return
    void sendErrorEvent({
      message: error.message || 'Unknown network error',
      extensions: { ...error },
      path: ['apollo_context', operation.operationName],
      locations: ['network_error'],
    })

    function sendAgain() {
      return defer(renewToken).pipe(
        mergeMap((token) => {
          if (token) {
            authorize(operation, token)
            return forward(operation)
          }
          void sendErrorEvent({
            message: 'No token on refresh',
            extensions: answered[0]?.extensions ?? {},
            path: ['apollo_context', answered[0]?.path, operation.operationName],
            locations: answered[0]?.locations ?? [],
          })
          return result ? of(result) : throwError(() => error)
        }),
      )
    }
  })
