import { GraphQLError, parse } from 'graphql'
import { unfollow, unfriend } from '../community/relations'
import { allStories, removeStory } from '../content/stories'
import { people, personOf } from '../foundation/people'
import type { Person } from '../foundation/people'
import { now } from '../clock'
import { deleteIdentity } from '../identity/emulatorApi'
import type { Identity } from '../identity/idToken'

const done = { code: 200, success: true, message: 'The account is deleted.' }

/** Takes everything with it but the comments, which others have answered: they lose their name. */
export async function deleteAccount(person: Person) {
  if (person.leftAt) return done
  await deleteIdentity(person.firebaseUid)
  for (const story of allStories()) if (story.userId === person.id) removeStory(story)
  for (const other of people.all()) {
    unfriend(person, other)
    unfollow(other, person)
  }
  Object.assign(person, {
    leftAt: now(),
    email: undefined,
    username: undefined,
    profile: undefined,
    accessibleFeatures: [],
    followingIds: [],
    settings: {},
  })
  return done
}

/** Whoever has left may still ask to be deleted, as the first answer may have got lost, and nothing else. */
export function whoAsks(identity: Identity, query?: string) {
  const person = personOf(identity)
  if (person.leftAt && !(query && asksOnlyFor('deleteAccount', query))) {
    throw new GraphQLError('Not Authorized', { extensions: { code: 'UNAUTHENTICATED' } })
  }
  return person
}

const asksOnlyFor = (field: string, query: string) =>
  parse(query).definitions.every(
    (definition) =>
      definition.kind === 'OperationDefinition' &&
      definition.selectionSet.selections.every((one) => one.kind === 'Field' && one.name.value === field),
  )
