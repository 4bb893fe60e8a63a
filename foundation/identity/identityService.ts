import type { User } from 'firebase/auth'

import { auth } from './firebaseAuth'
import * as firebase from './firebaseCalls'

export type Identity = User

export interface TokenResult {
  /** Empty when there is none. */
  firebaseToken: string
  firebaseTokenExpiration: Date
}

export const getCurrentUser = () => auth.currentUser

/** Tells the identity, or null, now and whenever it or its token changes; gives the function that ends it. */
export const onIdTokenChanged = (listener: (identity: Identity | null) => void) =>
  firebase.onIdTokenChanged(auth, listener)

export const sessionTransferSignIn = (token: string) => firebase.signInWithCustomToken(auth, token)

let signUp: Promise<unknown> | undefined
/** However often it is called meanwhile, one new identity comes of it. */
export const signInAnonymously = () =>
  (signUp ??= firebase.signInAnonymously(auth).finally(() => (signUp = undefined)))

export const signOut = () => firebase.signOut(auth)

/** The cached token while it is valid, unless forced to fetch a new one. */
export async function getFirebaseToken(identity: Identity | null, force = false): Promise<TokenResult> {
  if (!identity) return { firebaseToken: '', firebaseTokenExpiration: new Date(NaN) }
  const { token, expirationTime } = await identity.getIdTokenResult(force)
  return { firebaseToken: token, firebaseTokenExpiration: new Date(expirationTime) }
}

/** The address changes once the link mailed to the new one is opened. */
export const updateEmail = (identity: Identity, email: string) =>
  firebase.verifyBeforeUpdateEmail(identity, email)

/** Where no answer came, only the new password itself tells whether it was taken. */
export async function updatePassword(identity: Identity, password: string) {
  try {
    await firebase.updatePassword(identity, password)
  } catch (failure) {
    if (!isUnanswered(failure) || !identity.email) throw failure
    try {
      await confirmPassword(identity, identity.email, password)
    } catch (refusal) {
      if (isUnanswered(refusal)) throw failure
      await firebase.updatePassword(identity, password)
    }
  }
}

export const sendEmailVerification = (identity: Identity) => firebase.sendEmailVerification(identity)
export const sendPasswordResetEmail = (email: string) => firebase.sendPasswordResetEmail(auth, email)

/** Changes of the address or the password are only for people who signed in lately, or say who they are again. */
export const confirmPassword = (identity: Identity, email: string, password: string) =>
  firebase.reauthenticateWithCredential(identity, firebase.EmailAuthProvider.credential(email, password))

/** The links in the identity service's mails carry a code each, good for one use. */
export const checkActionCode = (code: string) => firebase.checkActionCode(auth, code)
export const applyActionCode = (code: string) => firebase.applyActionCode(auth, code)
export const confirmPasswordReset = (code: string, password: string) =>
  firebase.confirmPasswordReset(auth, code, password)

/** Whether the identity service knows the person no more. It may not answer that either. */
export const isForgotten = (identity: Identity) =>
  identity.reload().then(
    () => false,
    (failure) => ['auth/user-token-expired', 'auth/user-not-found'].includes(codeOf(failure)),
  )

/** For what goes on by itself: nobody is told of a failure but the console. */
export const inBackground = (what: string, work: Promise<unknown>) =>
  void work.catch((error) => console.warn(`${what} failed:`, error))

/** A lost answer is asked for a second time. Only for what may happen twice. */
export const insist = <Result>(ask: () => Promise<Result>) =>
  ask().catch((failure) => {
    if (!isUnanswered(failure)) throw failure
    return ask()
  })

export async function unlinkProviderAccount(identity: Identity | null, providerId: string) {
  if (!identity) return
  await insist(() => firebase.unlink(identity, providerId))
  inBackground('Reloading the identity', identity.reload())
}

const failureTexts: Record<string, string> = {
  'auth/user-not-found': 'Email not found. Please try again or register a new account.',
  'auth/email-already-in-use':
    'It looks like that email is already taken. Please press sign in and try again.',
  'auth/invalid-email': 'That email address is invalid!',
  'auth/invalid-new-email': 'That email address is invalid!',
  'auth/wrong-password': 'Incorrect password. Please try again.',
  'auth/invalid-login': 'Invalid login information. Please try again.',
  'auth/invalid-login-credentials': 'Invalid login information. Please try again.',
  'auth/invalid-credential': 'Invalid login information. Please try again.',
  'auth/weak-password': 'Insecure password. Please make it longer.',
  'auth/provider-already-linked': 'That account already exists!',
  'auth/credential-already-in-use': 'That account already exists!',
  'auth/requires-recent-login': 'Your sign-in was too long ago. Please sign in again.',
  'auth/user-token-expired': 'Your sign-in has expired. Please sign in again.',
  'auth/user-disabled': 'This account has been disabled. Please contact our support.',
  'auth/too-many-requests': 'Unusual behavior detected, please wait a few minutes and try again.',
  'auth/network-request-failed': 'Request failed due to a server error, please try again.',
  // The answer to the first request with Apple's proof got lost, and the proof with it.
  'auth/missing-or-invalid-nonce': 'Request failed due to a server error, please try again.',
  'auth/cancelled-popup-request': 'Request cancelled, please try again.',
  'missing-google': "This build can't sign in with Google.",
  'missing-apple': "This build can't sign in with Apple.",
  EUNSPECIFIED: 'Sign in cancelled. Please try again.',
  '1000': 'Sign in cancelled. Please try again.',
  '12501': 'Sign in cancelled. Please try again.',
}

export const codeOf = (failure: unknown) => String((failure as { code?: unknown } | null)?.code)

/** Nobody here knows whether the identity service has done what it was asked for. */
export const isUnanswered = (failure: unknown) => codeOf(failure) === 'auth/network-request-failed'

/** What a failure of the identity service or a sign-in dialog says to the user. */
export const failureText = (error: unknown) => failureTexts[codeOf(error)] ?? String(error)
