import { gql } from '@apollo/client'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { saveFailure } from './saveFailure'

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

/** Gives a function that makes a picture the cover of a story, and tells of its own failures. */
export function useUpdateImage({ shortId = '', contentType, image = '' }: ChosenImage) {
  const [updateAdventure] = useServiceChange(UPDATE_ADVENTURE_IMAGE)
  const [updateScenario] = useServiceChange(UPDATE_SCENARIO_IMAGE)

  return async function updateImage() {
    if (contentType === 'adventure') await updateAdventure({ shortId, image }, saveFailure(contentType))
    if (contentType === 'scenario')
      await updateScenario({ input: { shortId, image } }, saveFailure(contentType))
  }
}
