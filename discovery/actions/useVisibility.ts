import { gql } from '@apollo/client'
import { useState } from 'react'

import { useAccess } from '../../foundation/access/useAccess'
import type { Operation, UseVisibilitySearchableFragment } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useModalState } from '../../foundation/modals/useModalState'
import { useSheet, useToastController } from '../../kit'

export type Visibility = 'public' | 'unlisted' | 'private'

const SWITCH_ADVENTURE: Operation<'VisibilitySwitchAdventureVisibility'> = gql`
  mutation VisibilitySwitchAdventureVisibility($shortId: String!, $visibility: String!) {
    adventureVisibility(shortId: $shortId, visibility: $visibility) {
      success
      message
      adventure {
        id
        published
        unlisted
      }
    }
  }
`

const SWITCH_SCENARIO: Operation<'VisibilitySwitchScenarioVisibility'> = gql`
  mutation VisibilitySwitchScenarioVisibility($shortId: String!, $visibility: String!) {
    scenarioVisibility(shortId: $shortId, visibility: $visibility) {
      success
      message
      scenario {
        id
        published
        unlisted
      }
    }
  }
`

interface VisibilityOptions {
  content: UseVisibilitySearchableFragment
  /** Called once the service has accepted a change. */
  onValueChange?: (visibility: Visibility) => void
}

/** Changes who can find a story. */
export function useVisibility({ content, onValueChange }: VisibilityOptions) {
  const toast = useToastController()
  const { requireVerify } = useAccess()
  const { setPublishModalState } = useModalState()
  const sheet = useSheet()
  const { __typename, id, shortId, contentType } = content
  const [switchAdventure] = useServiceChange(SWITCH_ADVENTURE, id)
  const [switchScenario] = useServiceChange(SWITCH_SCENARIO, id)
  const [isChanging, setChanging] = useState(false)

  async function updateVisibility(visibility: Visibility) {
    const variables = { shortId, visibility }
    const flags = { id, published: visibility === 'public', unlisted: visibility === 'unlisted' }
    const agreed = { success: true, message: '' }
    const failure = (reason: string) => reason
    // Another menu of the same story may have chosen before.
    const queue = `visibility ${id}`

    setChanging(true)
    const { outcome } =
      __typename === 'Adventure'
        ? await switchAdventure(variables, {
            expected: {
              adventureVisibility: {
                __typename: 'AdventureVisibilityResponse',
                ...agreed,
                adventure: { __typename, ...flags },
              },
            },
            failure,
            queue,
          })
        : await switchScenario(variables, {
            expected: {
              scenarioVisibility: {
                __typename: 'ScenarioVisibilityResponse',
                ...agreed,
                scenario: { __typename, ...flags },
              },
            },
            failure,
            queue,
          })
    setChanging(false)
    if (outcome === 'accepted') onValueChange?.(visibility)
  }

  /**
   * Publishing needs a title, a description, a verified account and a confirmation. Whoever has just saved the story
   * gives it as it is now.
   */
  function changeVisibility(visibility: Visibility, story = content) {
    if (isChanging || story.blockedAt) return
    if (story.published || visibility !== 'public') {
      void updateVisibility(visibility)
      return
    }
    if (!story.title || !story.description) {
      toast.show(`Create a title and description for your ${__typename} before publishing.`, {
        customData: { type: 'warning' },
      })
      return
    }
    if (!requireVerify()) return
    // There is a sheet only where this is part of one.
    sheet.setOpen?.(false)
    setPublishModalState({ contentType, onConfirm: () => updateVisibility('public') })
  }

  return { changeVisibility, updateVisibility, isChanging }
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
