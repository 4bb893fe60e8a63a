import type { ApolloCache, Reference } from '@apollo/client'

import { changeHeldCards } from './changeHeldCards'
import { StoryCardFragment } from '../../discovery/loader/StoryCardFragment'
import type { CardOwner, StoryCardRecord } from './storyCard'

/** Puts a card in front of its story's cards, as the cache holds them at this moment. */
export function putCardFirst(cache: ApolloCache, owner: CardOwner, card: StoryCardRecord) {
  changeHeldCards(owner.shortId, () => {
    const record = cache.writeFragment({ fragment: StoryCardFragment, data: card })
    cache.modify({
      id: cache.identify({ __typename: owner.__typename, id: owner.id }),
      fields: {
        storyCards: (held, { readField }) => [
          record,
          ...((held as Reference[] | null) ?? []).filter((other) => readField('id', other) !== card.id),
        ],
      },
    })
  })
}
