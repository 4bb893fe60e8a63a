import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect, useEffectEvent } from 'react'

import type { Operation } from '../graphql/operations'

export const GET_USER: Operation<'UserContextGetUser'> = gql`
  query UserContextGetUser {
    user {
      id
      email
      username
      firebaseUid
      createdAt
      accessibleFeatures
      isNewUser
      isFirstAdventure
      continueAdventure {
        id
        shortId
        title
        image
      }
      isDeveloper
      isCurator
      isInternal
      isAlpha
      hasValorn
      isEligibleForRewards
      profile {
        id
        title
        description
        thumbImageUrl
      }
      shouldPromptReview
      shouldPromptTribute
      settings
      defaultSettings
    }
  }
`

const ACCESSIBLE_FEATURES: Operation<'UserContextAccessibleFeatures'> = gql`
  subscription UserContextAccessibleFeatures {
    accessibleFeatures
  }
`

/** The service's record of the current user, its features kept live. `onLoaded` runs after each request. */
export function useCurrentUser(onLoaded: (outcome: { isRegistered: boolean; error?: Error }) => void) {
  const { data, previousData, observable, subscribeToMore, ...query } = useQuery(GET_USER)

  // A render can miss a request that is answered at once; the query's own results miss none.
  const reportOutcome = useEffectEvent(onLoaded)
  useEffect(() => {
    let wasLoading = true
    const subscription = observable.subscribe(({ loading, data, error }) => {
      if (wasLoading && !loading) reportOutcome({ isRegistered: Boolean(data?.user?.email), error })
      wasLoading = loading
    })
    return () => subscription.unsubscribe()
  }, [observable])

  useEffect(
    () =>
      subscribeToMore({
        document: ACCESSIBLE_FEATURES,
        updateQuery: (_, { subscriptionData, complete, previousData: previous }) => {
          const { accessibleFeatures } = subscriptionData.data
          if (!complete || !previous.user || !accessibleFeatures) return undefined
          return { user: { ...previous.user, accessibleFeatures } }
        },
        onError: ({ message }) => console.warn('Features are no longer live:', message),
      }),
    [subscribeToMore],
  )

  // A failed request leaves no data, but the record that the last one brought still holds.
  return { user: (data ?? previousData)?.user ?? undefined, ...query }
}
