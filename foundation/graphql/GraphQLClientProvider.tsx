import { ApolloClient, ApolloLink } from '@apollo/client'
import { ApolloProvider } from '@apollo/client/react'
import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'

import { useLoadingContext } from '../../app/src/provider/loading/LoadingContext'
import { Connecting } from '../connecting/Connecting'
import { useAuthContext } from '../identity/AuthContext'
import { nextAuthState } from '../identity/authState'
import type { AuthState } from '../identity/authState'
import { onBackOnline } from '../platform/onBackOnline'
import { useReleaseContext } from '../release/ReleaseContext'
import { putAwayUnsaved } from '../saving/autosave'
import { createCache } from './cache'
import { createLink } from './link'
import { askForLost, catchUp } from './reconnection'

const statesWithoutLink: AuthState[] = ['none', 'initializing', 'firebaseUser']

/** Gives everything below the one GraphQL client, and shows none of it before the client can reach the service. */
export function GraphQLClientProvider({ children }: { children: ReactNode }) {
  const { isTabletWebview, animateProgress } = useLoadingContext()
  const { graphqlHost } = useReleaseContext()
  const { accessToken, authState, setAuthState, refreshFirebaseToken } = useAuthContext()
  const [client] = useState(() => new ApolloClient({ cache: createCache(), link: ApolloLink.empty() }))

  const renewToken = () =>
    refreshFirebaseToken(true).then(
      ({ firebaseToken }) => firebaseToken,
      (error) => {
        console.warn('Renewing the ID token failed:', error)
        return ''
      },
    )

  // The link is in place before the state lets a screen send its first operation.
  const renewLink = useEffectEvent((next: AuthState) => {
    client.setLink(
      createLink(graphqlHost, {
        renewToken,
        onReconnected: () => catchUp(client),
        onHeartbeat: () => askForLost(client),
      }),
    )
    setAuthState(next)
    if (!isTabletWebview) animateProgress(0.8)
  })

  const canConnect = Boolean(accessToken && graphqlHost)
  useEffect(() => {
    const next = nextAuthState(authState, 'linkBuilt')
    if (canConnect && next !== authState) renewLink(next)
  }, [canConnect, authState])

  useEffect(() => onBackOnline(() => catchUp(client)), [client])
  useEffect(() => putAwayUnsaved, [])

  if (statesWithoutLink.includes(authState)) return <Connecting />
  return <ApolloProvider client={client}>{children}</ApolloProvider>
}
