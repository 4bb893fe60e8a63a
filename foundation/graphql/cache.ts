import { InMemoryCache } from '@apollo/client'
import type { FieldPolicy, Reference } from '@apollo/client'

const RECENTLY_PLAYED = 10

/** Puts what is new in front of a stored list; a record that is in both moves to the front. */
function newestFirst(limit = Infinity): FieldPolicy<readonly Reference[]> {
  return {
    merge: (existing, incoming) => {
      if (!existing) return incoming
      const seen = new Set<string>()
      const isFirst = ({ __ref }: Reference) => !seen.has(__ref) && seen.add(__ref)
      return [...incoming, ...existing].filter(isFirst).slice(0, limit)
    },
  }
}

/** Who points at a record that was removed here points at nothing; asking the service would bring it back. */
const unlessRemoved: FieldPolicy<Reference | null> = {
  read: (record, { canRead }) => (record && !canRead(record) ? null : record),
}

/** The trash brings its stories back, but nobody goes on with one of them. */
const unlessDeleted: FieldPolicy<Reference | null> = {
  read: (record, { canRead, readField }) =>
    record && (!canRead(record) || readField('deletedAt', record)) ? null : record,
}

/** A list that may get shorter: what is written takes the place of what was held. */
const replaced: FieldPolicy = { merge: false }

export const createCache = () =>
  new InMemoryCache({
    possibleTypes: {
      Commentable: ['Adventure', 'Scenario', 'Comment'],
      Savable: ['Adventure', 'Scenario'],
      Searchable: ['Adventure', 'Scenario'],
      Votable: ['Adventure', 'Scenario', 'Comment'],
    },
    typePolicies: {
      Adventure: { fields: { scenario: unlessRemoved, comments: replaced, storyCards: replaced } },
      Scenario: {
        fields: {
          parentScenario: unlessRemoved,
          options: replaced,
          comments: replaced,
          storyCards: replaced,
        },
      },
      User: {
        fields: {
          continueAdventure: unlessDeleted,
          friends: replaced,
          followers: replaced,
          following: replaced,
        },
      },
      Query: {
        fields: {
          adventure: unlessRemoved,
          scenario: unlessRemoved,
          comments: unlessRemoved,
          notifications: replaced,
          recentlyPlayed: newestFirst(RECENTLY_PLAYED),
          searchNoCache: newestFirst(),
        },
      },
    },
  })
