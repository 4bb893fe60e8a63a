import { gql } from '@apollo/client'
import type { ApolloCache } from '@apollo/client'

import { useAccess } from '../../foundation/access/useAccess'
import { changeRecord } from '../../foundation/graphql/keepChanges'
import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { isHidden } from '../card/cardAction'
import type { CardContent } from '../card/CardSearchable'

const SET_CONTENT_PREFERENCE: Operation<'SetContentPreference'> = gql`
  mutation SetContentPreference($input: ContentPreferenceInput!) {
    setContentPreference(input: $input) {
      code
      success
      message
    }
  }
`

const REMOVE_CONTENT_PREFERENCE: Operation<'RemoveContentPreference'> = gql`
  mutation RemoveContentPreference($input: ContentPreferenceRemoveInput!) {
    removeContentPreference(input: $input) {
      code
      success
      message
    }
  }
`

const agreed = { __typename: 'ContentPreferenceResponse', code: null, success: true, message: null } as const

/**
 * The wish to see less like a scenario. It is part of the scenario's record, so every place that shows the scenario
 * follows it at once.
 */
export function useContentPreference(content: CardContent) {
  const { requireLogin } = useAccess()
  const { sendUserEvent } = useEvents()
  const { __typename, id, contentType, shortId, publicId } = content
  const input = { contentType, contentPublicId: publicId }
  const [setPreference] = useServiceChange(SET_CONTENT_PREFERENCE, id)
  const [removePreference] = useServiceChange(REMOVE_CONTENT_PREFERENCE, id)

  /** A press that follows another one takes it back. */
  const common = { queue: `preference ${id}`, concerns: [{ __typename, id }] }
  const remember = (isDisliked: boolean) => (cache: ApolloCache) =>
    changeRecord(cache, cache.identify({ __typename, id }), { isDisliked })

  async function prefer(event: string, ask: () => Promise<{ outcome: string }>) {
    if (!requireLogin()) return false
    if (!publicId) {
      console.error('Error: No publicId found for content')
      return false
    }
    sendUserEvent({ eventName: `${contentType}_preference_${event}`, metadata: { id: shortId } })
    const { outcome } = await ask()
    return outcome === 'accepted'
  }

  const setDislikePreference = () =>
    prefer('dislike', () =>
      setPreference(
        { input: { ...input, preferenceValue: 'dislike' } },
        {
          ...common,
          expected: { setContentPreference: agreed },
          update: remember(true),
          refusal: 'Failed to hide content',
          failure: 'Error hiding content',
        },
      ),
    )

  const removeDislikePreference = () =>
    prefer('remove_dislike', () =>
      removePreference(
        { input },
        {
          ...common,
          expected: { removeContentPreference: agreed },
          update: remember(false),
          refusal: 'Failed to show content',
          failure: 'Error showing content',
        },
      ),
    )

  const toggleDislikePreference = () =>
    isHidden(content) ? removeDislikePreference() : setDislikePreference()

  return { setDislikePreference, removeDislikePreference, toggleDislikePreference }
}
