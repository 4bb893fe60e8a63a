/*
 * Defines the GraphQL documents of a played story and the types of their records. One query loads
 * the adventure with a window of its steps, and three subscriptions bring later changes to steps,
 * players and memory. Query and subscriptions share fragments, so a pushed step or player has the
 * same fields as a loaded one. Add a field to the fragment, not to one document, or the two would
 * differ.
 */
import { gql } from '@apollo/client'

import type {
  ActionSubscriptionActionFragment,
  GetGameplayAdventureQuery,
  Operation,
  PlayerSubscriptionPlayerFragment,
} from '../../foundation/graphql/operations'
import { StoryCardFragment } from './StoryCardFragment'

/** One step of a story. */
export type Action = ActionSubscriptionActionFragment
export type Player = PlayerSubscriptionPlayerFragment
/**
 * The query may answer null for an adventure; this type is for code that has already ruled that
 * out.
 */
export type GameplayAdventure = NonNullable<GetGameplayAdventureQuery['adventure']>

/**
 * undoneAt travels with each step because undone steps are still delivered: the reader filters
 * them out, and a push that sets it takes a step off the screen.
 */
const ActionSubscriptionFragment = gql`
  fragment ActionSubscriptionAction on Action {
    id
    text
    type
    imageUrl
    shareUrl
    imageText
    adventureId
    decisionId
    undoneAt
    deletedAt
    createdAt
    logId
  }
`

export const PlayerSubscriptionFragment = gql`
  fragment PlayerSubscriptionPlayer on Player {
    id
    userId
    characterName
    isTypingAt
    user {
      id
      profile {
        id
        title
        thumbImageUrl
      }
    }
    createdAt
    deletedAt
    blockedAt
  }
`

/**
 * With desc true the window counts from the newest step: limit 100 and offset 100 ask for the
 * second hundred from the end. A document has to include the definition of each fragment it
 * spreads, hence the three at the bottom.
 */
export const GET_GAMEPLAY_ADVENTURE: Operation<'GetGameplayAdventure'> = gql`
  query GetGameplayAdventure($shortId: String, $limit: Int, $offset: Int, $desc: Boolean) {
    adventure(shortId: $shortId) {
      id
      publicId
      shortId
      scenarioId
      instructions
      title
      description
      tags
      nsfw
      isOwner
      userJoined
      gameState
      actionCount
      contentType
      createdAt
      showComments
      commentCount
      allowComments
      voteCount
      userVote
      editedAt
      published
      unlisted
      deletedAt
      saveCount
      isSaved
      user {
        id
        isCurrentUser
        profile {
          id
          title
          thumbImageUrl
        }
      }
      shortCode
      thirdPerson
      imageStyle
      memory
      authorsNote
      image
      actionWindow(limit: $limit, offset: $offset, desc: $desc) {
        id
        imageText
        ...ActionSubscriptionAction
      }
      allPlayers {
        ...PlayerSubscriptionPlayer
      }
      storyCards {
        id
        ...StoryCard
      }
    }
  }
  ${ActionSubscriptionFragment}
  ${PlayerSubscriptionFragment}
  ${StoryCardFragment}
`

export const ACTIONS: Operation<'Actions'> = gql`
  subscription Actions($shortId: String) {
    actions(shortId: $shortId) {
      ...ActionSubscriptionAction
    }
  }
  ${ActionSubscriptionFragment}
`

export const PLAYERS: Operation<'Players'> = gql`
  subscription Players($shortId: String) {
    players(shortId: $shortId) {
      ...PlayerSubscriptionPlayer
    }
  }
  ${PlayerSubscriptionFragment}
`

/**
 * Asks for the id along with the two texts, as Apollo's cache identifies a record by type and id.
 * The texts can then update the held adventure and leave its other fields alone.
 */
export const MEMORY: Operation<'Memory'> = gql`
  subscription Memory($shortId: String) {
    memory(shortId: $shortId) {
      id
      memory
      authorsNote
    }
  }
`
