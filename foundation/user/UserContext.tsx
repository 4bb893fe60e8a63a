import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import type { ReactNode } from 'react'

import type { UserContextGetUserQuery, UserContextGetUserQueryVariables } from '../graphql/operations'

export { useUser } from './useUser'
export type { User } from './useUser'

export const GET_USER: TypedDocumentNode<UserContextGetUserQuery, UserContextGetUserQueryVariables> = gql`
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

export function UserContextProvider({ children }: { children: ReactNode }) {
  return children
}
