/*
 * Answers for people, their settings and the flags. Anyone's record can be looked up by username,
 * so privacy is kept field by field: each private one goes through own, which compares the
 * record's id with that of the asker and gives null to others. The subscription takes its topic
 * from the asker as well, not from an argument.
 */
import { giveCredits } from '../community/rewards'
import { adventures } from '../content/stories'
import type { Context } from '../graphql/context'
import { subscribe } from '../graphql/live'
import { flags } from './flags'
import { defaultSettings, people } from './people'
import type { Person } from './people'

const balance = (person: Person, resource: 'credits' | 'scales') => ({
  id: `${resource}-${person.id}`,
  currentBalance: String(person[resource]),
})

/** A field that only the person it belongs to can read. */
const own =
  <Value>(read: (person: Person) => Value) =>
  (owner: Person, _: unknown, { person }: Context) =>
    owner.id === person.id ? read(owner) : null

/**
 * Each name here becomes a resolver wrapped in own, so listing a field is enough to hide it from
 * others.
 */
const privateFields = [
  'firebaseUid',
  'email',
  'accessibleFeatures',
  'settings',
  'isNewUser',
  'isFirstAdventure',
  'isDeveloper',
  'isCurator',
  'isInternal',
  'isAlpha',
  'hasValorn',
  'isEligibleForRewards',
  'shouldPromptReview',
  'shouldPromptTribute',
] as const

export const resolvers = {
  Query: {
    // Without a username, or with an empty one, the answer is the asker.
    user: (_: unknown, { username }: { username?: string }, { person }: Context) =>
      username ? people.find((other) => other.username?.toLowerCase() === username.toLowerCase()) : person,
    flagVariations: () => ({
      success: true,
      flagVariations: flags.all().map(({ id, variation }) => ({
        id: `flag-${id}`,
        flagName: id,
        variationName: variation,
      })),
    }),
  },
  Mutation: {
    saveSettings: (_: unknown, { settings }: { settings: Person['settings'] }, { person }: Context) => {
      // Runs before the merge, so person still holds the former settings at this point.
      giveCredits(person, settings)
      // Merges the top level only: keys not sent stay, while a list such as contentRatingFilters
      // is replaced whole.
      person.settings = { ...person.settings, ...settings }
      if (settings.promptedTributeAt) person.shouldPromptTribute = false
      return { success: true, message: 'Settings saved', user: person }
    },
    sendEvent: () => ({ success: true }),
    sendExperimentEvent: () => ({ success: true }),
  },
  Subscription: {
    accessibleFeatures: {
      subscribe: (_: unknown, __: unknown, { person }: Context) => subscribe('accessibleFeatures', person.id),
    },
  },
  User: {
    ...Object.fromEntries(privateFields.map((field) => [field, own((person) => person[field])])),
    continueAdventure: own(({ continueAdventureId }) => adventures.get(continueAdventureId)),
    defaultSettings: own(() => defaultSettings),
    creditsBalance: own((person) => balance(person, 'credits')),
    scalesBalance: own((person) => balance(person, 'scales')),
  },
}
