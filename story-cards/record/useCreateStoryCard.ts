import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import { timeLimits } from '../../foundation/graphql/lostRequests'
import type {
  CreateStoryCardInput,
  Operation,
  UseCreateStoryCardMutation,
} from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useNotePlace } from '../../foundation/paths/useNotePlace'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { StoryCardFragment } from '../../play-host/gameplay/StoryCardFragment'
import { putCardFirst } from './putCardFirst'
import { cardInput, newCardId, ownerInput } from './storyCard'
import type { CardOwner, StoryCardRecord } from './storyCard'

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
  /** Runs once the service has the card, unless its author has gone on to something else by then. */
  onCompleted?: (creation: Creation) => void
}

/**
 * Adds cards to stories. What the function gives tells whether the card is there. With the id of a card that is being
 * copied, `loading` tells of its copies alone.
 */
export function useCreateStoryCard(copied?: string) {
  const [create, loading] = useServiceChange(CREATE_STORY_CARD, copied)
  const { cache } = useApolloClient()
  const notePlace = useNotePlace()
  const { sendUserEvent } = useEvents()

  async function createStoryCard({ input, content, onCompleted }: NewCard) {
    const isStillThere = notePlace()
    const creation = create(
      { input },
      {
        failure: 'Error creating story card',
        concerns: [{ ...content }],
        update: (cache, { storyCard }) => storyCard && putCardFirst(cache, content, storyCard),
        timeLimit: input.autoGenerate ? timeLimits.work : timeLimits.anyChange,
      },
    )
    sendUserEvent({ eventName: 'story_card_created' })
    const { outcome, answer } = await creation
    if (outcome === 'refused' && answer.storyCard) putCardFirst(cache, content, answer.storyCard)
    if (outcome === 'accepted' && isStillThere()) onCompleted?.({ createStoryCard: answer })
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
