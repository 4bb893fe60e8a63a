import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { watchForAbsence } from '../../foundation/saving/absences'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { StoryCardFragment } from '../../play-host/gameplay/StoryCardFragment'
import { ownerInput, saverKey } from './storyCard'
import type { CardFields, CardOwner, StoryCardRecord } from './storyCard'
import { wholeCard } from './wholeCard'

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

interface CardChange {
  content: CardOwner
  card: StoryCardRecord
  changes: CardFields
}

/** Changes a card outside its editor. The change shows at once, and goes back unless the service takes it. */
export function useUpdateStoryCard() {
  const [update] = useServiceChange(UPDATE_STORY_CARD)
  const client = useApolloClient()
  const { sendUserEvent } = useEvents()

  async function updateStoryCard({ content, card, changes }: CardChange) {
    const record = { __typename: 'StoryCard', id: card.id }
    const updatedAt = new Date().toISOString()
    const change = update(() => wholeCard(client, content, card, changes), {
      queue: saverKey(ownerInput(content), card.id),
      // It carries the card's texts, which may be written anew elsewhere by then.
      isOutdated: watchForAbsence(),
      expected: {
        updateStoryCard: {
          __typename: 'UpdateStoryCardResponse',
          success: true,
          message: '',
          storyCard: null,
        },
      },
      update: (cache, { storyCard }) => {
        if (storyCard) return
        // Nothing else of the card, which may still be on its way from its editor.
        cache.updateFragment(
          { fragment: StoryCardFragment, id: cache.identify(record) },
          (held) => held && { ...held, ...changes, updatedAt },
        )
      },
      concerns: [record],
      failure: 'Error updating story card',
    })
    sendUserEvent({ eventName: 'story_card_updated' })
    await change
  }

  return { updateStoryCard }
}
