import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import { useAccess } from '../../foundation/access/useAccess'
import type { Operation, UseBookmarkSavableFragment } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { askForListsAgain } from '../search/askForListsAgain'

const USE_BOOKMARK: Operation<'UseBookmark'> = gql`
  mutation UseBookmark($input: ContentResponseInput!) {
    saveContent(input: $input) {
      success
      message
      content {
        id
        isSaved
        saveCount
      }
    }
  }
`

/** Bookmarks a story, or takes its bookmark back. */
export function useBookmark(content: UseBookmarkSavableFragment) {
  const [save] = useServiceChange(USE_BOOKMARK, content.id)
  const { requireLogin } = useAccess()
  const { sendUserEvent } = useEvents()
  const { cache } = useApolloClient()

  async function bookmarkContent() {
    if (!requireLogin()) return
    const { __typename, id, contentType, publicId, isSaved, saveCount } = content
    const input = {
      contentType,
      contentPublicId: publicId,
      responseType: 'save',
      responseValue: isSaved ? 'unsave' : 'save',
    }
    const { outcome } = await save(
      { input },
      {
        // A second press takes it back.
        queue: `bookmark ${id}`,
        expected: {
          saveContent: {
            __typename: 'SaveContentResponse',
            success: true,
            message: 'Save successful',
            content: { __typename, id, isSaved: !isSaved, saveCount: (saveCount || 0) + (isSaved ? -1 : 1) },
          },
        },
        refusal: () => 'Failed to bookmark content',
        failure: 'Error bookmarking content',
      },
    )
    if (outcome === 'accepted') sendUserEvent({ eventName: 'content_bookmarked' })
    if (outcome !== 'refused' && !isSaved) {
      askForListsAgain(cache, (input) => input.includes('"savedOnly":true'))
    }
  }

  return { bookmarkContent }
}

useBookmark.fragments = {
  savable: gql`
    fragment UseBookmarkSavable on Savable {
      id
      publicId
      isSaved
      saveCount
      ... on Searchable {
        contentType
      }
    }
  `,
}
