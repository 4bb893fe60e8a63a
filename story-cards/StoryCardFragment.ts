import { gql } from '@apollo/client'

/** A story card as players and editors hold it. */
export const StoryCardFragment = gql`
  fragment StoryCard on StoryCard {
    id
    type
    keys
    value
    title
    useForCharacterCreation
    description
    updatedAt
    deletedAt
  }
`
