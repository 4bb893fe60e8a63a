import { ApolloLink, CombinedGraphQLErrors, ServerError, ServerParseError } from '@apollo/client'
import { catchError, throwError, timeout } from 'rxjs'

const answers = [CombinedGraphQLErrors, ServerError, ServerParseError]

/** The identity service may refuse the token that a request needs; then nothing was lost on the way. */
const isIdentityRefusal = ({ code }: Error & { code?: unknown }) =>
  String(code).startsWith('auth/') && code !== 'auth/network-request-failed'

/** No answer came with this error of a request: the person is offline, or the service out of reach. */
export const isLost = (error: Error) => !answers.some((kind) => kind.is(error)) && !isIdentityRefusal(error)

/**
 * Gives a request without an answer a message that people understand, in place of the browser's. It goes before
 * all other links: those that try again or report need the original.
 */
export const wordLostRequests = new ApolloLink((operation, forward) =>
  forward(operation).pipe(
    catchError((error) =>
      throwError(() => (isLost(error) ? new Error('No connection to Quillmere', { cause: error }) : error)),
    ),
  ),
)

/** Calls off a request that came with a time limit, wherever it is on its way. It goes before the link that repeats. */
export const keepTimeLimit = new ApolloLink((operation, forward) => {
  const { timeLimit } = operation.getContext() as { timeLimit?: number }
  return timeLimit ? forward(operation).pipe(timeout(timeLimit)) : forward(operation)
})
