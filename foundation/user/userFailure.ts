import { CombinedGraphQLErrors, ServerError, ServerParseError } from '@apollo/client'

/** An answer that is no JSON, such as the page of a Wi-Fi that wants a sign-in; each engine words that differently. */
export const isUnreadable = (error: Error) =>
  ServerParseError.is(error.cause) || error.message.includes('JSON Parse error')

/** The service is out of reach or broken, so that signing in as somebody else wouldn't help. */
export function isServerFailure(error: Error) {
  if (ServerError.is(error) && error.statusCode >= 500) return true
  if (isUnreadable(error)) return false
  if (/500|ENOTFOUND|ETIMEDOUT|Network/.test(error.message)) return true
  if (CombinedGraphQLErrors.is(error)) {
    return error.errors.some(({ extensions }) => extensions?.code === 'INTERNAL_SERVER_ERROR')
  }
  return !ServerError.is(error)
}

/** What the failure says to the user. */
export const userFailureText = (error: Error) =>
  isUnreadable(error) ? 'Unable to connect. Please reload and try again.' : error.message
