import { ApolloLink, CombinedGraphQLErrors, ServerError, ServerParseError } from '@apollo/client'
import { LinkError } from '@apollo/client/errors'
import { OperationTypeNode } from 'graphql'
import { catchError, tap, throwError } from 'rxjs'

const isAnswer = (error: Error) =>
  [CombinedGraphQLErrors, ServerError, ServerParseError].some((kind) => kind.is(error))

/** The identity service may refuse the token that a request needs; then nothing was lost on the way. */
const isIdentityRefusal = ({ code }: Error & { code?: unknown }) =>
  String(code).startsWith('auth/') && code !== 'auth/network-request-failed'

/** For a change that makes no sense any more when its turn comes. */
export class CalledOff extends Error {}

const isSilence = (error: Error) =>
  !isAnswer(error) && !isIdentityRefusal(error) && !(error instanceof CalledOff)

/** How a gateway answers for a service that is out of reach, busy or too slow, or where people have to sign in to the Wi-Fi. */
const isGatewayStatus = (status: number) => [407, 408, 429].includes(status) || status > 501

/**
 * The service never said this: it is a gateway's page, or that of a Wi-Fi that wants a sign-in. Or the answer broke off
 * half-way, which Android takes for a whole one.
 */
const isFromElsewhere = (error: Error) =>
  ServerParseError.is(error) || (ServerError.is(error) && isGatewayStatus(error.statusCode))

/** No answer came with this error of a request: the person is offline, or the service out of reach. */
export const isLost = (error: Error) => isSilence(error) || isFromElsewhere(error)

/** The same of any error: one from anywhere but the links is our own, made with the answer in hand. */
export const isLostRequest = (error: unknown): error is Error => LinkError.is(error) && isLost(error as Error)

/** One of its tries got lost, and may have made the change. Then only an answer that accepts it tells. */
const isUncertain = ({ operationType, getContext }: ApolloLink.Operation) =>
  operationType === OperationTypeNode.MUTATION && getContext().hasLostTry

const isAccepted = ({ data, errors }: ApolloLink.Result) =>
  !errors && Object.values(data ?? {}).every((answer) => answer && answer.success !== false)

/**
 * Gives a request without an answer a message that people understand, in place of the browser's or a gateway's. It goes
 * before all other links: those that try again or report need the original.
 */
export const wordLostRequests = new ApolloLink((operation, forward) =>
  forward(operation).pipe(
    tap((result) => {
      if (isUncertain(operation) && !isAccepted(result)) throw new Error('The change may be made already')
    }),
    catchError((error) =>
      throwError(() =>
        isLost(error) || (isAnswer(error) && isUncertain(operation))
          ? new Error('No connection to Quillmere', { cause: error })
          : error,
      ),
    ),
  ),
)

/** How long people wait for an answer, with all repetitions, in milliseconds. */
export const timeLimits = {
  /** What is typed: it goes out again by itself. */
  typing: 15_000,
  /** What the AI writes, draws, rates or reads aloud, and whole games and worlds. */
  work: 360_000,
  anyChange: 60_000,
} as const
