import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type {
  CreateStoryCardInput,
  Operation,
  UseCreateStoryCardMutation,
} from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { putCardFirst } from './putCardFirst'
import { cardInput, newCardId, ownerInput } from './storyCard'
import type { CardOwner, StoryCardRecord } from './storyCard'
import { StoryCardFragment } from '../../discovery/loader/StoryCardFragment'

const CREATE_STORY_CARD: Operation<'UseCreateStoryCard'> = gql`
  mutation UseCreateStoryCard($input: CreateStoryCardInput!) {
    createStoryCard(input: $input) {
      success
      message
      storyCard {
        ...StoryCard
      }
    }
  }
  ${StoryCardFragment}
`

export type Creation = UseCreateStoryCardMutation

interface NewCard {
  input: CreateStoryCardInput
  content: CardOwner
  /** Runs once the service has the card. */
  onCompleted?: (creation: Creation) => void
}

/** Adds cards to stories. What the function gives tells whether the card is there. */
export function useCreateStoryCard() {
  const [create, loading] = useServiceChange(CREATE_STORY_CARD)
  const { cache } = useApolloClient()
  const { sendUserEvent } = useEvents()

  async function createStoryCard({ input, content, onCompleted }: NewCard) {
    const creation = create({ input }, { failure: 'Error creating story card' })
    sendUserEvent({ eventName: 'story_card_created' })
    const { outcome, answer } = await creation
    if (answer?.storyCard) putCardFirst(cache, content, answer.storyCard)
    if (outcome === 'accepted') onCompleted?.({ createStoryCard: answer })
    return outcome === 'accepted'
  }

  return { createStoryCard, loading }
}

/** A new card that says the same as another one. */
export const copyInput = (card: Partial<StoryCardRecord>, content: CardOwner): CreateStoryCardInput => ({
  id: newCardId(),
  ...ownerInput(content),
  ...cardInput(card),
  autoGenerate: false,
  instructions: '',
  storyInformation: '',
  temperature: 1,
  includeStorySummary: false,
})
