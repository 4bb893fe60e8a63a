import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import type { ReactNode } from 'react'

import { useLoadingContext } from '../../app/src/provider/loading/LoadingContext'
import { Connecting } from '../connecting/Connecting'
import { DowntimeScreen } from '../flags/DowntimeScreen'
import { useFlag } from '../flags/useFlag'
import { useAuthContext } from '../identity/AuthContext'
import { nextAuthState } from '../identity/authState'
import { globalModalsState } from '../modals/modalState'
import { sendWebViewMessage } from '../platform/hostPage'
import { platform } from '../platform/platform'
import { useReleaseContext } from '../release/ReleaseContext'
import { Providers } from '../startup/DowntimeShell'
import { sendErrorEvent } from '../telemetry/sendErrorEvent'
import { useEvents } from '../telemetry/useEvents'
import { useCurrentUser } from './useCurrentUser'
import { isUnreadable, userFailureText } from './userFailure'
import { userGate } from './userGate'
import { UserContext } from './useUser'

export { useUser } from './useUser'
export type { User } from './useUser'

/** Loads the current user, ends the start-up and holds the app back until the record is there. */
export function UserContextProvider({ children }: { children: ReactNode }) {
  const { isTabletWebview, animateProgress } = useLoadingContext()
  const { authState, setAuthState, firebaseUser, requestLogout } = useAuthContext()
  const { releaseChannel, keepDeployment } = useReleaseContext()
  const { user, error, loading, networkStatus, refetch, startPolling, stopPolling } = useCurrentUser(
    ({ isRegistered, error }) => {
      if (error) {
        sendWebViewMessage('userContextFailed', error.message)
        void sendErrorEvent({
          message: 'qmr.firebase.user.not_authorized',
          extensions: { userId: firebaseUser?.uid, code: 'GRAPHQL_ERROR', ...error },
          path: ['user_context', platform],
        })
      } else {
        sendWebViewMessage('userContextLoaded')
        keepDeployment()
        if (!isTabletWebview) animateProgress(1)
        setAuthState(nextAuthState(authState, isRegistered ? 'registeredUserLoaded' : 'anonymousUserLoaded'))
      }
    },
  )
  const { flagVariations } = useFlag(!user)
  const [hasRetried, setHasRetried] = useState(false)
  useLoginPromptEvent()

  const gate = userGate({
    user,
    identity: firebaseUser,
    isStarting: authState === 'fetchingUser',
    isDown: flagVariations.get('partial_downtime') === 'true',
    isLoading: loading,
    error,
  })
  const reportGate = useEffectEvent(() => {
    if (gate === 'lostIdentity') {
      void sendErrorEvent({
        message: 'qmr.firebase.auth_initialization_error',
        extensions: { code: 'AUTHENTICATION_ERROR' },
        path: ['user_context', platform],
      })
    }
    if (gate === 'missingUser') {
      const identity = { uid: firebaseUser?.uid, isAnonymous: firebaseUser?.isAnonymous }
      void sendErrorEvent({
        message: 'qmr.user_loading_error',
        extensions: { code: 'APOLLO_ERROR', networkStatus, identity },
        path: ['user_context'],
      })
    }
  })
  useEffect(() => reportGate(), [gate])

  const context = useMemo(
    () => ({
      user,
      refetch,
      startPolling,
      stopPolling,
      loading,
      isProtectedEnvironment: releaseChannel === 'internal' || releaseChannel === 'alpha',
    }),
    [user, refetch, startPolling, stopPolling, loading, releaseChannel],
  )

  const retry = () => {
    setHasRetried(true)
    void refetch()
  }
  const startOver = () => {
    void sendErrorEvent({
      message: 'qmr.user_context.retry_callback',
      extensions: { userId: firebaseUser?.uid },
      path: ['user_context'],
    })
    void requestLogout()
  }

  switch (gate) {
    case 'app':
      return <UserContext value={context}>{children}</UserContext>
    case 'downtime':
      return (
        <Providers>
          <DowntimeScreen />
        </Providers>
      )
    case 'connecting':
      return <Connecting />
    case 'serverError':
      return <Connecting errorText={`Server Error: ${error?.message}`} onRetry={retry} />
    case 'userError': {
      // Whoever is registered can sign in again, where the service can be reached. An anonymous account that is left behind
      // is lost.
      const isAnonymous = firebaseUser?.isAnonymous
      const isReached = !(error && isUnreadable(error))
      return (
        <Connecting
          errorText={`User Error: ${error && userFailureText(error)}`}
          onRetry={isAnonymous || !isReached ? retry : startOver}
          onStartOver={isAnonymous && isReached && hasRetried ? startOver : undefined}
        />
      )
    }
    case 'lostIdentity':
      return (
        <Connecting
          errorText="Unable to initiate authentication. Please clear the cache and reload the app."
          onRetry={startOver}
        />
      )
    case 'missingUser':
      return (
        <Connecting
          errorText="Failed to reach the server, please try again."
          onRetry={retry}
          onStartOver={hasRetried ? startOver : undefined}
        />
      )
  }
}

/** Tells the service each time an action asked somebody to sign in. */
function useLoginPromptEvent() {
  const { sendSystemEvent } = useEvents()
  useEffect(() => {
    const report = () => sendSystemEvent({ eventName: 'prompt_login' })
    if (globalModalsState.getState().loginRequiredOpen) report()
    return globalModalsState.subscribe(({ loginRequiredOpen }, previous) => {
      if (loginRequiredOpen && loginRequiredOpen !== previous.loginRequiredOpen) report()
    })
  }, [sendSystemEvent])
}
