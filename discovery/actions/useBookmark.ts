import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { useMutation } from '@apollo/client/react'

import { useAccess } from '../../foundation/access/useAccess'
import type {
  UseBookmarkMutation,
  UseBookmarkMutationVariables,
  UseBookmarkSavableFragment,
} from '../../foundation/graphql/operations'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useToastController } from '../../kit'

const USE_BOOKMARK: TypedDocumentNode<UseBookmarkMutation, UseBookmarkMutationVariables> = gql`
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
  const toast = useToastController()
  const { requireLogin } = useAccess()
  const { sendUserEvent } = useEvents()
  const [save] = useMutation(USE_BOOKMARK)

  function bookmarkContent() {
    if (!requireLogin()) return
    const { __typename, id, contentType, publicId, isSaved, saveCount } = content
    save({
      variables: {
        input: {
          contentType,
          contentPublicId: publicId,
          responseType: 'save',
          responseValue: isSaved ? 'unsave' : 'save',
        },
      },
      optimisticResponse: {
        saveContent: {
          __typename: 'SaveContentResponse',
          success: true,
          message: 'Save successful',
          content: { __typename, id, isSaved: !isSaved, saveCount: (saveCount || 0) + (isSaved ? -1 : 1) },
        },
      },
      onCompleted: ({ saveContent: { success } }) => {
        if (success) sendUserEvent({ eventName: 'content_bookmarked' })
        else toast.show('Failed to bookmark content', { customData: { type: 'warning' } })
      },
      onError: ({ message }) =>
        toast.show(`Error bookmarking content: ${message}`, { customData: { type: 'error' } }),
    })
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
