import type { ApolloClient } from '@apollo/client'

import { CalledOff, timeLimits } from '../../foundation/graphql/lostRequests'
import { untilLoaded } from '../../foundation/graphql/untilLoaded'
import { StoryCardFragment } from '../../play-host/gameplay/StoryCardFragment'
import { isHeldOld, readAnew } from '../../story-record/useLatestRecord'
import type { StoryKind } from '../../story-record/useLatestRecord'
import { cardInput, ownerInput } from './storyCard'
import type { CardFields, CardOwner, EditedCard } from './storyCard'

/** What the service calls a new card until somebody names it. */
export const NAMELESS = 'Untitled'

/** What somebody has written on a card. */
export function writtenOn(card: CardFields) {
  const { title, ...others } = cardInput(card)
  return { ...others, title: title === NAMELESS ? '' : title }
}

/** A card as the service has told it, or with what is only expected yet. */
export const heldCard = ({ cache }: ApolloClient, id: string, optimistic = false) =>
  cache.readFragment({
    fragment: StoryCardFragment,
    id: cache.identify({ __typename: 'StoryCard', id }),
    optimistic,
  })

/** As the service has told. Of a new card that never reached it, it may have told nothing else. */
export const isDeleted = ({ cache }: ApolloClient, id: string) =>
  Boolean(
    cache.readFragment({
      fragment: StoryCardFragment,
      id: cache.identify({ __typename: 'StoryCard', id }),
      returnPartialData: true,
    })?.deletedAt,
  )

/** All that is written on a card by now: `changes` lie over what the service has. */
export function latestCard(client: ApolloClient, opened: EditedCard, changes: CardFields) {
  const { id } = opened
  const card = { ...opened, ...heldCard(client, id), ...changes }
  return { id, ...cardInput(card), title: card.title ?? NAMELESS }
}

/**
 * The service takes cards whole. So whoever changes one sends what is on it when the change's turn comes, and the story
 * isn't still on its way. It is asked for once more where it didn't arrive since its writer was away.
 */
export async function wholeCard(
  client: ApolloClient,
  owner: CardOwner,
  opened: EditedCard,
  changes: CardFields,
) {
  const { shortId, contentType } = ownerInput(owner)
  await untilLoaded(shortId)
  if (isHeldOld(shortId)) {
    const context = { timeLimit: timeLimits.typing, queryDeduplication: false }
    await readAnew(client, contentType as StoryKind, shortId, context)
  }
  // The service would make it anew if it never had it.
  if (isDeleted(client, opened.id)) throw new CalledOff('This story card was deleted')
  return { input: { ...latestCard(client, opened, changes), shortId, contentType } }
}
