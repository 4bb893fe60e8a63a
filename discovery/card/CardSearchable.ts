/*
 * Defines which fields of a story the cards ask for, and the types they are read through.
 * Scenarios and adventures share the first part and add their own counts, so code has to check
 * __typename before it reads those.
 */
import { gql } from '@apollo/client'

import type { CardSearchableFragment } from '../../foundation/graphql/operations'

/** A story as every list holds it. */
export type CardContent = CardSearchableFragment
export type CardAdventure = Extract<CardContent, { __typename: 'Adventure' }>
export type CardScenario = Extract<CardContent, { __typename: 'Scenario' }>

/**
 * CardSearchableFragment is declared elsewhere, so a field added or removed here has to be matched
 * there.
 */
export const CardFragments = {
  searchable: gql`
    fragment CardSearchable on Searchable {
      id
      contentType
      publicId
      shortId
      title
      description
      image
      tags
      userVote
      voteCount
      saveCount
      commentCount
      published
      unlisted
      publishedAt
      createdAt
      editedAt
      isOwner
      deletedAt
      blockedAt
      isSaved
      userId
      contentRating
      user {
        id
        profile {
          id
          title
          thumbImageUrl
        }
      }
      ... on Adventure {
        actionCount
        userJoined
        playPublicId
        playerCount
      }
      ... on Scenario {
        adventuresPlayed
        isDisliked
      }
    }
  `,
}
