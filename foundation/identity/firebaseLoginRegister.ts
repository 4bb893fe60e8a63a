import { FirebaseError } from 'firebase/app'
import type { AuthCredential } from 'firebase/auth'

import { setItem } from '../store/deviceStore'
import { appleIdentity } from './appleSignIn'
import { auth } from './firebaseAuth'
import * as firebase from './firebaseCalls'
import { googleIdToken } from './googleSignIn'
import {
  codeOf,
  confirmPassword,
  failureText,
  inBackground,
  insist,
  isUnanswered,
  sendEmailVerification,
  updateEmail,
} from './identityService'
import type { Identity } from './identityService'

export interface Credentials {
  method: 'email' | 'google' | 'apple'
  /** Sign in as that account, or attach it to the current identity: a new account, or one more way in. */
  option: 'login' | 'register' | 'link'
  email?: string
  password?: string
}

/** The person's proof, or a text that says why there is none. */
async function getAuthMethod({ method, email, password }: Credentials): Promise<AuthCredential | string> {
  if (method === 'google') return firebase.GoogleAuthProvider.credential(await googleIdToken())
  if (method === 'apple') {
    const answer = await appleIdentity()
    if (!answer?.identityToken) return 'Apple Sign-In failed'
    return appleCredential(answer.identityToken, answer.nonce)
  }
  if (!email || !password) return 'You must provide an email and password.'
  return firebase.EmailAuthProvider.credential(email, password)
}

/**
 * Apple's proof counts once, also where the service refuses what it was for. With its refusal the service hands out
 * another one, but only if the request asks for it, which the library leaves to its own pop-ups.
 */
function appleCredential(idToken: string, rawNonce?: string): AuthCredential {
  const credential = new firebase.OAuthProvider('apple.com').credential({ idToken, rawNonce })
  const { buildRequest } = credential as unknown as { buildRequest: () => object }
  return Object.assign(credential, {
    buildRequest: () => ({ ...buildRequest.call(credential), returnIdpCredential: true }),
  })
}

/** Gives null, or a text for the user when it fails. Never throws. */
export async function firebaseLoginRegister({
  user,
  ...credentials
}: Credentials & { user: Identity | null }): Promise<string | null> {
  if (!user) return 'An unknown error occurred.'
  try {
    const credential = await getAuthMethod(credentials)
    if (typeof credential === 'string') return credential
    if (credentials.option === 'login') {
      await signIn(user, credential)
    } else {
      const { method, email = '', password = '' } = credentials
      if (method === 'email') await insist(() => register(user, { email, password }))
      else await link(user, credential)
      if (credentials.option === 'register') await signInAfterRegistration(user, credential)
    }
    inBackground('Noting the way of signing in', setItem('QMR_AUTH', 'firebase'))
    return null
  } catch (error) {
    return failureText(error)
  }
}

/** Attaches a Google or Apple account. Where no answer came, a second request tells whether the first one did. */
async function link(identity: Identity, credential: AuthCredential) {
  try {
    await firebase.linkWithCredential(identity, credential)
  } catch (failure) {
    if (!isUnanswered(failure)) throw failure
    await firebase.linkWithCredential(identity, credential).catch((refusal) => {
      if (codeOf(refusal) !== 'auth/provider-already-linked') throw refusal
    })
  }
}

interface EmailAccount {
  email: string
  password: string
}

/** The account that an identity was to become when no answer came. */
let uncertain: (EmailAccount & { uid: string }) | undefined

/**
 * Makes an account of an identity. Its own tokens end with that, so if the answer gets lost, only the password leads
 * back to it: the library drops whoever comes with the old tokens.
 */
async function register(identity: Identity, { email, password }: EmailAccount) {
  const { uid } = identity
  if (uncertain?.uid === uid && (await isPasswordOf(identity, uncertain))) {
    // What was typed since then holds.
    if (password !== uncertain.password) await firebase.updatePassword(identity, password)
    if (email !== uncertain.email) await updateEmail(identity, email)
  } else {
    uncertain = { uid, email, password }
    try {
      await firebase.linkWithCredential(identity, firebase.EmailAuthProvider.credential(email, password))
    } catch (failure) {
      // Nothing has come of it. Trying the password would only count as a wrong one, or end the guest's own session.
      if (!isUnanswered(failure)) uncertain = undefined
      throw failure
    }
  }
  uncertain = undefined
}

const isPasswordOf = (identity: Identity, { email, password }: EmailAccount) =>
  confirmPassword(identity, email, password).then(
    () => true,
    (failure) => {
      if (isUnanswered(failure) || codeOf(failure) === 'auth/too-many-requests') throw failure
      return false
    },
  )

const takenCodes = ['auth/credential-already-in-use', 'auth/email-already-in-use']

/** Whoever is new here with Google or Apple goes on as who they were, and keeps their stories. */
async function signIn(identity: Identity, credential: AuthCredential) {
  if (identity.isAnonymous && credential.providerId !== 'password') {
    try {
      await link(identity, credential)
      return
    } catch (error) {
      if (!(error instanceof FirebaseError) || !takenCodes.includes(error.code)) throw error
      // Apple's proof is used up by now, and the refusal brings another one.
      credential = firebase.OAuthProvider.credentialFromError(error) ?? credential
    }
  }
  await firebase.signInWithCredential(auth, credential)
}

async function signInAfterRegistration(identity: Identity, credential: AuthCredential) {
  if (!identity.emailVerified) inBackground('Mailing the verification link', sendEmailVerification(identity))
  // Apple's proof is used up, and whoever has registered is signed in already.
  if (credential.providerId === 'apple.com') return
  try {
    await firebase.signInWithCredential(auth, credential)
  } catch (error) {
    // The account exists and is signed in already: calling this a failure would have the person register again.
    console.warn('Signing in after the registration failed:', error)
  }
}
