import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { codeOf, failureText, isUnanswered } from '../../foundation/identity/identityService'

export const EXPIRED = 'Sign in has expired'

const tooOld = ['auth/requires-recent-login', 'auth/user-token-expired', 'auth/invalid-credential', '400']
const wrong = ['auth/wrong-password', 'auth/invalid-credential', 'auth/invalid-login-credentials']

/** Why the password that confirms a change wasn't taken. */
export const confirmationFailure = (failure: unknown) =>
  failureText(wrong.includes(codeOf(failure)) ? { code: 'auth/wrong-password' } : failure)

/** Why address or password weren't changed, as far as anybody knows. */
export function changeFailure(failure: unknown, loss = NO_ANSWER) {
  if (isUnanswered(failure)) return loss
  return tooOld.includes(codeOf(failure)) ? EXPIRED : failureText(failure)
}
