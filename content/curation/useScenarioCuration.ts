import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect, useState } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useToastController } from '../../kit'

const GET_SCENARIO_CURATION: Operation<'GetScenarioCuration'> = gql`
  query GetScenarioCuration($shortId: String) {
    scenario(shortId: $shortId) {
      id
      curationTags
      contentRating
      contentRatingLockedAt
      blockedAt
    }
  }
`

const MODERATE_CONTENT: Operation<'ModerateContentCurationModal'> = gql`
  mutation ModerateContentCurationModal($input: ModerateContentInput!) {
    moderateContent(input: $input) {
      success
      message
      scenario {
        id
        curationTags
        contentRating
        contentRatingLockedAt
        blockedAt
      }
      adventure {
        id
        curationTags
        contentRating
        contentRatingLockedAt
        blockedAt
      }
    }
  }
`

/** What a curator may change. */
interface Curation {
  curationTags: string[]
  contentRating: string | null
  blockedAt: string | null
}

const error = { customData: { type: 'error' } } as const

/** How a scenario is filed, rated and blocked, with the curator's changes, which nothing but `save` sends. */
export function useScenarioCuration(contentType: string, shortId: string) {
  const toast = useToastController()
  const { data, error: loadError, refetch } = useQuery(GET_SCENARIO_CURATION, { variables: { shortId } })
  const [moderate, isSaving] = useServiceChange(MODERATE_CONTENT, shortId)
  const [changes, setChanges] = useState<Partial<Curation>>({})
  const scenario = data?.scenario
  const curation: Curation = {
    curationTags: scenario?.curationTags ?? [],
    contentRating: scenario?.contentRating ?? null,
    blockedAt: scenario?.blockedAt ?? null,
    ...changes,
  }

  useEffect(() => {
    if (loadError) toast.show(`Error loading content: ${loadError.message}`, error)
  }, [loadError, toast])

  /** Gives whether the service has taken it. */
  async function save(contentRatingLockedMessage: string) {
    const input = { contentType, shortId, ...curation, contentRatingLockedMessage }
    const { outcome } = await moderate(
      { input },
      {
        failure: 'Error moderating content',
        concerns: scenario ? [scenario] : [],
        refusal: () => 'Error moderating content',
        tell: (text) => toast.show(text, error),
      },
    )
    if (outcome !== 'accepted') return false
    toast.show('Successfully moderated content', { customData: { type: 'success' } })
    return true
  }

  const hasFailed = loadError !== undefined || data?.scenario === null

  return {
    ...curation,
    /** The same as long as nothing more is changed. */
    changes,
    isRatingLocked: Boolean(scenario?.contentRatingLockedAt),
    change: (change: Partial<Curation>) => setChanges({ ...changes, ...change }),
    isLoaded: Boolean(scenario),
    loadAgain: hasFailed ? () => void refetch().catch(() => {}) : undefined,
    save,
    isSaving,
  }
}
