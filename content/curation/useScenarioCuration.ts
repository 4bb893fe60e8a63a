import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { useMutation, useQuery } from '@apollo/client/react'
import { useEffect, useState } from 'react'

import type {
  GetScenarioCurationQuery,
  GetScenarioCurationQueryVariables,
  ModerateContentCurationModalMutation,
  ModerateContentCurationModalMutationVariables,
} from '../../foundation/graphql/operations'
import { useToastController } from '../../kit'

const GET_SCENARIO_CURATION: TypedDocumentNode<GetScenarioCurationQuery, GetScenarioCurationQueryVariables> =
  gql`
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

const MODERATE_CONTENT: TypedDocumentNode<
  ModerateContentCurationModalMutation,
  ModerateContentCurationModalMutationVariables
> = gql`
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
  const [moderate, { loading: isSaving }] = useMutation(MODERATE_CONTENT)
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
    try {
      const { data } = await moderate({
        variables: { input: { contentType, shortId, ...curation, contentRatingLockedMessage } },
      })
      if (data?.moderateContent.success) {
        toast.show('Successfully moderated content', { customData: { type: 'success' } })
        return true
      }
      toast.show('Error moderating content', error)
    } catch (failure) {
      toast.show(`Error moderating content: ${(failure as Error).message}`, error)
    }
    return false
  }

  const hasFailed = loadError !== undefined || data?.scenario === null

  return {
    ...curation,
    isRatingLocked: Boolean(scenario?.contentRatingLockedAt),
    change: (change: Partial<Curation>) => setChanges({ ...changes, ...change }),
    isLoaded: Boolean(scenario),
    loadAgain: hasFailed ? () => void refetch().catch(() => {}) : undefined,
    save,
    isSaving,
  }
}
