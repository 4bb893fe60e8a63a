import { gql } from '@apollo/client'

import type { UseVisibilitySearchableFragment } from '../../foundation/graphql/operations'

export type Visibility = 'public' | 'unlisted' | 'private'

interface VisibilityOptions {
  content: UseVisibilitySearchableFragment
  /** Called once the service has accepted a change. */
  onValueChange?: (visibility: Visibility) => void
}

/** Changes who can find a story. */
export function useVisibility({ content, onValueChange }: VisibilityOptions) {
  async function updateVisibility(visibility: Visibility) {
    if (content) onValueChange?.(visibility)
  }
  const changeVisibility = (visibility: Visibility) => void updateVisibility(visibility)
  return { changeVisibility, updateVisibility }
}

useVisibility.fragments = {
  searchable: gql`
    fragment UseVisibilitySearchable on Searchable {
      id
      shortId
      blockedAt
      title
      description
      published
      contentType
    }
  `,
}
