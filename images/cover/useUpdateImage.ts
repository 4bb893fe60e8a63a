import { gql } from '@apollo/client'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useContent } from '../../story-record/useContent'
import { coverChange } from './coverChange'

const UPDATE_ADVENTURE_IMAGE: Operation<'UpdateAdventureImage'> = gql`
  mutation UpdateAdventureImage($shortId: String!, $image: String!) {
    updateAdventureImage(shortId: $shortId, image: $image) {
      adventure {
        id
        image
        uploadId
      }
      message
      success
    }
  }
`

const UPDATE_SCENARIO_IMAGE: Operation<'UpdateScenarioImage'> = gql`
  mutation UpdateScenarioImage($input: ScenarioInput) {
    updateScenario(input: $input) {
      scenario {
        id
        image
        uploadId
      }
      message
      success
    }
  }
`

interface ChosenImage {
  shortId?: string
  /** "adventure" or "scenario". */
  contentType?: string
  /** The picture's address, without a variant. */
  image?: string
}

/** Gives a function that makes a picture the cover of a story. It shows at once, and the function tells of its failures. */
export function useUpdateImage({ shortId = '', contentType, image = '' }: ChosenImage) {
  const [updateAdventure] = useServiceChange(UPDATE_ADVENTURE_IMAGE)
  const [updateScenario] = useServiceChange(UPDATE_SCENARIO_IMAGE)
  const { content } = useContent({ contentType, shortId })

  const agreed = { success: true, message: '' }
  const cover = content ? { id: content.id, image, uploadId: null } : undefined

  return async function updateImage() {
    if (contentType === 'adventure') {
      const adventure = cover && { __typename: 'Adventure' as const, ...cover }
      await updateAdventure(
        { shortId, image },
        {
          ...coverChange(contentType, shortId),
          expected: adventure && {
            updateAdventureImage: { __typename: 'AdventureCoverResponse', ...agreed, adventure },
          },
        },
      )
    }
    if (contentType === 'scenario') {
      const scenario = cover && { __typename: 'Scenario' as const, ...cover }
      await updateScenario(
        { input: { shortId, image } },
        {
          ...coverChange(contentType, shortId),
          expected: scenario && { updateScenario: { __typename: 'ScenarioResponse', ...agreed, scenario } },
        },
      )
    }
  }
}
