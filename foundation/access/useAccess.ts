/*
 * Tells whether the player may go on, and opens a modal through the shared state when not.
 * `requireVerify` goes through `requireLogin` first, so that somebody without an account is asked
 * to sign in, and only a registered player to verify.
 */
import { useAuthContext } from '../identity/AuthContext'
import { useModalState } from '../modals/useModalState'

export const LOGIN_REQUIRED =
  'You found something that requires you to be logged in. Please login or create an account to continue.'
const VERIFIED_REQUIRED =
  'This requires you to be logged in with a verified account. Please verify your account to continue.'

/** The gates before an action that needs an account: yes, or no with the matching modal open. */
export function useAccess() {
  const { firebaseUser } = useAuthContext()
  const { setLoginRequiredOpen, setVerifyEmailOpen } = useModalState()
  // An anonymous identity does have a user, but counts as signed out.
  const isSignedIn = firebaseUser !== null && !firebaseUser.isAnonymous

  function requireLogin(message = LOGIN_REQUIRED) {
    if (!isSignedIn) setLoginRequiredOpen({ message })
    return isSignedIn
  }

  function requireVerify(message = VERIFIED_REQUIRED) {
    // The login modal is open by now, with this gate's message; going on would open the second one
    // over it.
    if (!requireLogin(message)) return false
    if (firebaseUser?.emailVerified) return true
    setVerifyEmailOpen({ message })
    return false
  }

  return { requireLogin, requireVerify }
}
