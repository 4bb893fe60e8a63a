import { gql } from '@apollo/client'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useContent } from '../../story-record/useContent'
import { coverChange } from './coverChange'

const UPDATE_ADVENTURE_UPLOAD: Operation<'UpdateAdventureUpload'> = gql`
  mutation UpdateAdventureUpload($shortId: String!, $uploadId: String!) {
    updateAdventureUpload(shortId: $shortId, uploadId: $uploadId) {
      adventure {
        id
        uploadId
        image
      }
      message
      success
    }
  }
`

const UPDATE_SCENARIO_UPLOAD: Operation<'UpdateScenarioUpload'> = gql`
  mutation UpdateScenarioUpload($shortId: String!, $uploadId: String!) {
    updateScenarioUpload(shortId: $shortId, uploadId: $uploadId) {
      scenario {
        id
        uploadId
        image
      }
      message
      success
    }
  }
`

interface SentPicture {
  shortId?: string
  /** "adventure" or "scenario". */
  contentType?: string
  /** The file that the upload has made. */
  uploadId: string
}

/**
 * Gives a function that makes a picture that was sent the cover of a story. It tells of its own failures, and answers
 * whether the story has its cover.
 */
export function useUpdateUpload({ shortId = '', contentType, uploadId }: SentPicture) {
  const [updateAdventure] = useServiceChange(UPDATE_ADVENTURE_UPLOAD)
  const [updateScenario] = useServiceChange(UPDATE_SCENARIO_UPLOAD)
  const { content } = useContent({ contentType, shortId })

  return async function updateUpload() {
    if (contentType !== 'adventure' && contentType !== 'scenario') return false
    const update = contentType === 'adventure' ? updateAdventure : updateScenario
    const { outcome } = await update(
      { shortId, uploadId },
      { ...coverChange(contentType, shortId), concerns: content ? [content] : [] },
    )
    return outcome === 'accepted'
  }
}
