import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect, useEffectEvent } from 'react'

import { CardFragments } from '../discovery/card/CardSearchable'
import type { GetAdventureQuery, GetScenarioQuery, Operation } from '../foundation/graphql/operations'
import { useToastController } from '../kit'
import { StoryCardFragment } from '../play-host/gameplay/StoryCardFragment'

/** A whole adventure or scenario, as the screens hand it to each other. */
export type Adventure = NonNullable<GetAdventureQuery['adventure']>
export type Scenario = NonNullable<GetScenarioQuery['scenario']>
export type Content = Adventure | Scenario

export const GET_ADVENTURE: Operation<'GetAdventure'> = gql`
  query GetAdventure($shortId: String) {
    adventure(shortId: $shortId) {
      id
      authorsNote
      contentType
      createdAt
      editedAt
      isOwner
      userJoined
      publicId
      shortId
      title
      description
      image
      actionCount
      published
      unlisted
      allowComments
      showComments
      commentCount
      voteCount
      userVote
      saveCount
      storyCardCount
      isSaved
      memory
      thirdPerson
      nsfw
      contentRating
      contentRatingLockedAt
      contentRatingLockedMessage
      tags
      user {
        isCurrentUser
        profile {
          title
          thumbImageUrl
        }
      }
      scenario {
        id
        title
        shortId
        published
        deletedAt
      }
      storyCards {
        id
        ...StoryCard
      }
      ...CardSearchable
    }
  }
  ${StoryCardFragment}
  ${CardFragments.searchable}
`

export const GET_ADVENTURE_DETAILS: Operation<'GetAdventureDetails'> = gql`
  query GetAdventureDetails($shortId: String) {
    adventureState(shortId: $shortId) {
      id
      details
    }
  }
`

export const GET_SCENARIO: Operation<'GetScenario'> = gql`
  query GetScenario($shortId: String) {
    scenario(shortId: $shortId) {
      id
      contentType
      createdAt
      editedAt
      publicId
      shortId
      title
      description
      prompt
      memory
      authorsNote
      image
      isOwner
      published
      unlisted
      allowComments
      showComments
      commentCount
      voteCount
      userVote
      saveCount
      storyCardCount
      isSaved
      tags
      adventuresPlayed
      thirdPerson
      nsfw
      contentRating
      contentRatingLockedAt
      contentRatingLockedMessage
      type
      details
      parentScenario {
        id
        shortId
        title
      }
      user {
        isCurrentUser
        profile {
          title
          thumbImageUrl
        }
      }
      options {
        id
        userId
        shortId
        title
        prompt
        parentScenarioId
        deletedAt
      }
      storyCards {
        id
        ...StoryCard
      }
      ...CardSearchable
    }
  }
  ${StoryCardFragment}
  ${CardFragments.searchable}
`

interface ContentKey {
  /** "adventure" or "scenario". */
  contentType?: string
  shortId?: string
}

/** The adventure or scenario with this short id. Null when the service knows none, absent until it has answered. */
export function useContent({ contentType, shortId }: ContentKey) {
  const toast = useToastController()
  const query: TypedDocumentNode<
    Partial<GetAdventureQuery & GetScenarioQuery>,
    { shortId?: string }
  > = contentType === 'scenario' ? GET_SCENARIO : GET_ADVENTURE
  const { data, loading, error, refetch } = useQuery(query, { variables: { shortId }, skip: !shortId })

  const tell = useEffectEvent((message: string) =>
    toast.show(`Error loading content: ${message}`, { customData: { type: 'error' } }),
  )
  useEffect(() => {
    if (error) tell(error.message)
  }, [error])

  const content: Content | null | undefined =
    contentType === 'adventure' || contentType === 'scenario' ? data?.[contentType] : undefined
  return { content, loading, error, refetch }
}

useContent.fragments = { storyCard: StoryCardFragment }
