import { gql } from '@apollo/client'

import type { Fragment } from '../../foundation/graphql/operations'

/** A story card as players and editors hold it. */
export const StoryCardFragment: Fragment<'StoryCard'> = gql`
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
