import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect } from 'react'

import type {
  UserContextAccessibleFeaturesSubscription,
  UserContextAccessibleFeaturesSubscriptionVariables,
  UserContextGetUserQuery,
  UserContextGetUserQueryVariables,
} from '../graphql/operations'

const GET_USER: TypedDocumentNode<UserContextGetUserQuery, UserContextGetUserQueryVariables> = gql`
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

const ACCESSIBLE_FEATURES: TypedDocumentNode<
  UserContextAccessibleFeaturesSubscription,
  UserContextAccessibleFeaturesSubscriptionVariables
> = gql`
  subscription UserContextAccessibleFeatures {
    accessibleFeatures
  }
`

/** The service's record of the current user, its features kept live. */
export function useCurrentUser() {
  const { data, previousData, error, loading, refetch, startPolling, stopPolling, subscribeToMore } =
    useQuery(GET_USER)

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

  return {
    // A failed request leaves no data, but the record that the last one brought still holds.
    user: (data ?? previousData)?.user ?? undefined,
    error,
    loading,
    refetch,
    startPolling,
    stopPolling,
  }
}
