import AsyncStorage from '@react-native-async-storage/async-storage'
import { useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react'

import { useLoadingContext } from '../../app/src/provider/loading/LoadingContext'
import { sendWebViewMessage } from '../platform/hostPage'
import { pause } from '../platform/pause'
import { forgetUnsaved } from '../saving/autosave'
import { clearStorage } from '../store/deviceStore'
import { sendErrorEvent } from '../telemetry/sendErrorEvent'
import { nextAuthState } from './authState'
import type { AuthEvent, AuthState } from './authState'
import { firebaseLoginRegister } from './firebaseLoginRegister'
import type { Credentials } from './firebaseLoginRegister'
import {
  failureText,
  getCurrentUser,
  getFirebaseToken,
  onIdTokenChanged,
  sendEmailVerification,
  sendPasswordResetEmail,
  sessionTransferSignIn,
  signInAnonymously,
  signOut,
  updateEmail,
  updatePassword,
} from './identityService'
import type { Identity, TokenResult } from './identityService'
import { TRANSFER_TOKEN } from './signUpAhead'
import { useTokenTimer } from './useTokenTimer'

const accountActions = {
  updateFirebasePassword: async (password: string) => {
    const identity = getCurrentUser()
    if (identity) await updatePassword(identity, password)
  },
  updateFirebaseEmail: async (email: string) => {
    const identity = getCurrentUser()
    if (identity) await updateEmail(identity, email)
  },
  sendFirebasePasswordResetEmail: async (email: string) => {
    if (getCurrentUser()) await sendPasswordResetEmail(email)
  },
  /** false when there is no identity to mail to. */
  sendFirebaseEmailVerification: async () => {
    const identity = getCurrentUser()
    if (identity) await sendEmailVerification(identity)
    return identity !== null
  },
}

/** Holds identity, token and state, and does whatever the state calls for. */
export function useIdentityMachine() {
  const { isTabletWebview, animateProgress } = useLoadingContext()
  const [authState, setAuthState] = useState<AuthState>('initializing')
  /** Absent until the identity service has said whether somebody is signed in. */
  const [identity, setIdentity] = useState<Identity | null>()
  const [accessToken, setAccessToken] = useState('')
  const [expiration, setExpiration] = useState<Date>()
  /** Why the start-up is stuck. */
  const [problem, setProblem] = useState<string>()
  const [attempt, setAttempt] = useState(1)

  const advance = useCallback((event: AuthEvent) => setAuthState((state) => nextAuthState(state, event)), [])

  const keepToken = useCallback(({ firebaseToken, firebaseTokenExpiration }: TokenResult) => {
    setExpiration(firebaseTokenExpiration)
    if (firebaseToken) setAccessToken(`firebase ${firebaseToken}`)
  }, [])

  const holdIdentity = useEffectEvent((notified: Identity | null) => {
    // Another window of the same browser signs people in here too.
    if (notified && notified.uid !== identity?.uid) advance('identityReplaced')
    setIdentity(notified)
  })
  useEffect(() => onIdTokenChanged((notified) => holdIdentity(notified)), [])

  const signInByTransfer = useEffectEvent(async (token: string) => {
    try {
      const { user } = await sessionTransferSignIn(token)
      sendWebViewMessage('sessionTransferTokenSuccess')
      advance('transferTokenAccepted')
      setIdentity(user)
    } catch (error) {
      const { code, message } = error as { code?: string; message?: string }
      void sendErrorEvent({
        message: 'qmr.firebase.user.sessionTransferTokenFailed',
        extensions: { code, message },
        path: ['auth_context'],
      })
      setProblem(`There was an error, go back and try again.\n${code}: ${message}`)
      throw error
    }
  })

  const isServiceReady = identity !== undefined
  useEffect(() => {
    if (!isServiceReady || authState !== 'initializing') return
    sendWebViewMessage('attemptingSessionTransfer')
    AsyncStorage.getItem(TRANSFER_TOKEN)
      .then(async (token) => {
        if (!token) return advance('transferTokenMissing')
        await signInByTransfer(token)
        await AsyncStorage.removeItem(TRANSFER_TOKEN)
      })
      .catch(() => sendWebViewMessage('sessionTransferTokenFailed'))
  }, [isServiceReady, authState, attempt, advance])

  useEffect(() => {
    if (authState !== 'none' || identity !== null) return
    // eslint-disable-next-line react-hooks/set-state-in-effect -- keeps the next render from starting a second one
    advance('anonymousSignInStarted')
    signInAnonymously().catch((error) => setProblem(failureText(error)))
  }, [authState, identity, advance])

  const acceptFirstToken = useEffectEvent((token: TokenResult) => {
    keepToken(token)
    if (!token.firebaseToken) return
    setProblem(undefined)
    advance('firstTokenFetched')
    if (!isTabletWebview) animateProgress(0.6)
  })

  const awaitsFirstToken = nextAuthState(authState, 'firstTokenFetched') !== authState
  useEffect(() => {
    if (!identity || !awaitsFirstToken) return
    let isCurrent = true
    getFirebaseToken(identity, authState === 'sessionTransferToken').then(
      (token) => isCurrent && acceptFirstToken(token),
      (error) => isCurrent && setProblem(failureText(error)),
    )
    return () => {
      isCurrent = false
    }
  }, [identity, awaitsFirstToken, authState])

  const refreshFirebaseToken = useCallback(
    async (force = false): Promise<TokenResult> => {
      const current = getCurrentUser()
      if (!current) return { firebaseToken: '', firebaseTokenExpiration: new Date() }
      const forced = current.isAnonymous ? 'anonymousTokenForced' : 'registeredTokenForced'
      advance(force ? forced : 'tokenRefreshDue')
      const token = await getFirebaseToken(current, true)
      keepToken(token)
      return token
    },
    [advance, keepToken],
  )

  useTokenTimer({ expiration, identity, authState }, refreshFirebaseToken)

  const loginRegister = useCallback(
    async (credentials: Credentials) => {
      const user = getCurrentUser()
      if (!user) return 'Failed to get firebase user.'
      advance('signInStarted')
      const failure = await firebaseLoginRegister({ ...credentials, user })
      const current = getCurrentUser()
      if (failure === null) setIdentity(current)
      // The identity service may know the old identity no more. Then a new one takes its place.
      if (current) advance(failure === null ? 'signedIn' : 'signInFailed')
      else advance('loggedOut')
      return failure
    },
    [advance],
  )

  const requestLogout = useCallback(async () => {
    // What was sent just before, such as the event that somebody leaves, still goes out in their name.
    await pause(0)
    await signOut()
    sendWebViewMessage('logout')
    setIdentity(null)
    forgetUnsaved()
    await clearStorage().finally(() => advance('loggedOut'))
  }, [advance])

  const retry = useCallback(() => {
    sendWebViewMessage('exitGame')
    setProblem(undefined)
    advance('retried')
    setAttempt((count) => count + 1)
  }, [advance])

  const firebaseUser = identity ?? null
  const context = useMemo(
    () => ({
      accessToken,
      authState,
      setAuthState,
      firebaseUser,
      loginRegister,
      requestLogout,
      refreshFirebaseToken,
      ...accountActions,
    }),
    [accessToken, authState, firebaseUser, loginRegister, requestLogout, refreshFirebaseToken],
  )

  return { context, problem, retry }
}
