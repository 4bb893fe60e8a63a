import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type { Operation, UpdateStoryCardInput } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { changeHeldCards } from './changeHeldCards'
import { StoryCardFragment } from './StoryCardFragment'

const UPDATE_STORY_CARD: Operation<'UseUpdateStoryCard'> = gql`
  mutation UseUpdateStoryCard($input: UpdateStoryCardInput!) {
    updateStoryCard(input: $input) {
      success
      message
      storyCard {
        ...StoryCard
      }
    }
  }
  ${StoryCardFragment}
`

/** Changes a card that no editor has open. The change shows at once, and goes back unless the service takes it. */
export function useUpdateStoryCard() {
  const [update] = useServiceChange(UPDATE_STORY_CARD)
  const { cache } = useApolloClient()
  const { sendUserEvent } = useEvents()

  async function updateStoryCard({ input }: { input: UpdateStoryCardInput }) {
    if (!input.id) return
    const { shortId: _shortId, contentType: _contentType, ...card } = input
    const storyCard = {
      __typename: 'StoryCard' as const,
      ...card,
      updatedAt: new Date().toISOString(),
      deletedAt: null,
    }
    const expected = {
      updateStoryCard: {
        __typename: 'UpdateStoryCardResponse' as const,
        success: true,
        message: '',
        storyCard,
      },
    }
    const change = update({ input }, { expected, failure: 'Error updating story card' })
    sendUserEvent({ eventName: 'story_card_updated' })
    const { answer } = await change
    const data = answer?.storyCard
    if (data) changeHeldCards(input.shortId, () => cache.writeFragment({ fragment: StoryCardFragment, data }))
  }

  return { updateStoryCard }
}
