import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type { DeleteStoryCardInput, Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useModalState } from '../../foundation/modals/useModalState'
import { dropUnsavedOf } from '../../foundation/saving/autosave'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { saverKey } from './storyCard'
import { isDeleted } from './wholeCard'

const DELETE_STORY_CARD: Operation<'UseDeleteStoryCard'> = gql`
  mutation UseDeleteStoryCard($input: DeleteStoryCardInput!) {
    deleteStoryCard(input: $input) {
      success
      message
      storyCard {
        id
        deletedAt
      }
    }
  }
`

/** Deletes cards for good, once the person has confirmed. Lists hide them at once. */
export function useDeleteStoryCard() {
  const [remove, loading] = useServiceChange(DELETE_STORY_CARD)
  const client = useApolloClient()
  const { openDialog } = useModalState()
  const { sendUserEvent } = useEvents()

  async function accept(input: DeleteStoryCardInput) {
    const deletedAt = new Date().toISOString()
    const expected = {
      deleteStoryCard: {
        __typename: 'DeleteStoryCardResponse' as const,
        success: true,
        message: 'Story card deleted',
        storyCard: { __typename: 'StoryCard' as const, id: input.id, deletedAt },
      },
    }
    const deletion = remove(
      { input },
      // A save that is still on its way would find the card gone.
      { expected, failure: 'Error deleting story card', queue: saverKey(input, input.id) },
    )
    sendUserEvent({ eventName: 'story_card_deleted' })
    const { outcome, settled } = await deletion
    await settled
    if (outcome === 'accepted' || isDeleted(client, input.id)) dropUnsavedOf(saverKey(input, input.id))
  }

  const deleteStoryCard = (input: DeleteStoryCardInput) =>
    openDialog({
      title: 'Delete Story Card?',
      description: 'This story card will be permanently deleted.',
      acceptButtonText: 'Confirm',
      onAccept: () => accept(input),
    })

  return { deleteStoryCard, loading }
}
