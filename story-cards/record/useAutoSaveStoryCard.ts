import { gql } from '@apollo/client'
import type { ApolloClient } from '@apollo/client'
import { useFragment } from '@apollo/client/react'

import { askAgainAbout } from '../../foundation/graphql/askAgainAbout'
import type { Operation } from '../../foundation/graphql/operations'
import { layAnew } from '../../foundation/graphql/showExpected'
import { useAutosave } from '../../foundation/saving/autosave'
import { requestSave } from '../../foundation/saving/requestSave'
import { useUnsaved } from '../../foundation/saving/unsaved'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { StoryCardFragment } from '../../play-host/gameplay/StoryCardFragment'
import { isHeldOld } from '../../story-record/useLatestRecord'
import { putCardFirst } from './putCardFirst'
import { ownerInput, saverKey } from './storyCard'
import type { CardFields, CardOwner, EditedCard } from './storyCard'
import { heldCard, latestCard, NAMELESS, wholeCard, writtenOn } from './wholeCard'

const AUTO_SAVE_STORY_CARD: Operation<'UseAutoSaveStoryCard'> = gql`
  mutation UseAutoSaveStoryCard($input: UpdateStoryCardInput!) {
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

const pause = { after: 500 }

/** What was typed into a card and the service doesn't have yet. */
export const useUnsavedCard = (content: CardOwner, id: string) =>
  useUnsaved<CardFields>(saverKey(ownerInput(content), id))

/**
 * The card as it stands, and a function that changes it: the whole card is saved half a second after the last change.
 * `opened` is the card as its editor found or made it. A new one reaches the service with its first change.
 */
export function useAutoSaveStoryCard({ opened, content }: { opened: EditedCard; content: CardOwner }) {
  const { sendSystemEvent } = useEvents()
  const { id, ...known } = opened
  const { data: held, complete } = useFragment({
    fragment: StoryCardFragment,
    from: { __typename: 'StoryCard', id },
  })

  const unsaved = useUnsavedCard(content, id)
  const { change, finish } = useAutosave<CardFields>(saverKey(ownerInput(content), id), {
    refusal: 'Error saving',
    // A new card is blank but for what is typed.
    held: () => writtenOn(complete ? held : {}),
    isHeldOld: () => isHeldOld(content.shortId),
    async save(unsaved, { client, isAutomatic }) {
      const result = await saveCard(client, content, opened, unsaved)
      if (isAutomatic) sendSystemEvent({ eventName: 'story_card_saved', eventVariation: 'auto' })
      return result
    },
  })

  const card = { ...opened, ...(complete && held), ...unsaved } as EditedCard
  // Whoever writes the entry first finds the name still to be written.
  const isNameless = opened.title === undefined && card.title === NAMELESS

  return {
    card: isNameless ? { ...card, title: undefined } : card,
    /** Of a new card the service has nothing yet, so all that is known of it is a change. */
    change: (changes: CardFields) => change({ ...(!complete && known), ...changes }, pause),
    /** Sends at once what waits, and tells what became of it. */
    updateStoryCard: finish,
  }
}

async function saveCard(client: ApolloClient, content: CardOwner, opened: EditedCard, unsaved: CardFields) {
  const { id } = opened
  const result = await requestSave(
    client,
    AUTO_SAVE_STORY_CARD,
    () => wholeCard(client, content, opened, unsaved),
    {
      queue: saverKey(ownerInput(content), id),
      update: (cache, { storyCard }) => storyCard && putCardFirst(cache, content, storyCard),
    },
  )
  if (heldCard(client, id)) return result
  // An earlier try may have brought it there.
  if (result.outcome === 'failed') void askAgainAbout(client, [{ ...content }])
  // It will arrive, so nobody shall miss a new card in its list until then.
  if (result.outcome === 'lost') {
    const card = latestCard(client, opened, unsaved)
    const updatedAt = new Date().toISOString()
    putCardFirst(client.cache, content, { __typename: 'StoryCard', ...card, updatedAt, deletedAt: null })
    // Beneath what is expected of the story's other changes nobody would see it.
    layAnew(client)
  }
  return result
}
