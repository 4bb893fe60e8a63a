import type { ApolloCache } from '@apollo/client'

import { changeList } from '../../foundation/graphql/keepChanges'
import { GET_ADVENTURE, GET_SCENARIO } from '../../story-record/useContent'
import type { CardOwner, StoryCardRecord } from './storyCard'

/** Puts a card in front of its story's cards, as the cache holds them at this moment. */
export function putCardFirst(cache: ApolloCache, { __typename, shortId }: CardOwner, card: StoryCardRecord) {
  function withCard<Story extends Pick<CardOwner, 'storyCards'>>(story: Story | null) {
    if (!story) return null
    const cards = story.storyCards ?? []
    // Another device may have written on it since.
    const newer = cards.find(({ id, updatedAt }) => id === card.id && updatedAt! > card.updatedAt!)
    return { ...story, storyCards: [newer ?? card, ...cards.filter(({ id }) => id !== card.id)] }
  }
  const variables = { shortId }

  if (__typename === 'Scenario') {
    changeList(cache, { query: GET_SCENARIO, variables }, ({ scenario }) => ({
      scenario: withCard(scenario),
    }))
  } else {
    changeList(cache, { query: GET_ADVENTURE, variables }, ({ adventure }) => ({
      adventure: withCard(adventure),
    }))
  }
}
