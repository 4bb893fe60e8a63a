/*
 * Changes and reads who follows, befriends and blocks whom. All of it rests on three id lists that
 * each person carries, followingIds, friendedIds and blockedIds, and each list tells that person's
 * side only. A friendship is therefore two entries, one on either side, and a single entry is a
 * request. Resolvers send a Change through relate, which finds the other person, makes the common
 * checks and turns a returned string into a refusal.
 */
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import { notify } from './notifications'

type Answer = { success: boolean; message: string; user?: Person; targetUser?: Person }

/** A change between two people; it answers why it isn't made, if so. Asked for twice, it is done. */
type Change = (person: Person, other: Person) => string | void

/**
 * Gives a new list and leaves the old one alone; an id that isn't in it makes no difference.
 */
const without = (ids: string[], { id }: Person) => ids.filter((known) => known !== id)

/**
 * A block by either side counts, though it is stored with the one who set it.
 */
export const isBlocked = (one: Person, other: Person) =>
  one.blockedIds.includes(other.id) || other.blockedIds.includes(one.id)

export const areFriends = (one: Person, other: Person) =>
  one.friendedIds.includes(other.id) && other.friendedIds.includes(one.id)

/** What a press on news of somebody does. */
export const toProfile = ({ username = '' }: Person) => ({
  type: 'internalLink',
  path: `/profile/${encodeURIComponent(username)}`,
})

export const follow: Change = (person, other) => {
  if (isBlocked(person, other)) return "You can't follow this person"
  // Answers nothing, which relate takes for success, and spares the other a second notification.
  if (person.followingIds.includes(other.id)) return
  person.followingIds.push(other.id)
  notify(other, person, {
    title: 'New follower',
    body: `${person.username} follows you now.`,
    onPress: toProfile(person),
  })
}

export const unfollow: Change = (person, other) => {
  person.followingIds = without(person.followingIds, other)
}

export const askForFriendship: Change = (person, other) => {
  if (isBlocked(person, other)) return "This person doesn't take requests from you"
  if (person.friendedIds.includes(other.id)) return
  // Has to come before the notification, whose words depend on areFriends. When A asks B, only A's
  // list has an entry and B reads of a request; when B then asks A, both have one and A reads that
  // they are friends.
  person.friendedIds.push(other.id)
  notify(other, person, {
    title: areFriends(person, other) ? 'You are friends' : 'Friend request',
    body: areFriends(person, other)
      ? `${person.username} said yes.`
      : `${person.username} would like to be your friend.`,
    onPress: toProfile(person),
  })
}

export const confirmFriendship: Change = (person, other) => {
  // Without this check, confirming a request that is gone would send a new one in the other
  // direction.
  if (!other.friendedIds.includes(person.id)) return 'The request was taken back'
  return askForFriendship(person, other)
}

export const takeBackRequest: Change = (person, other) => {
  // Taking out one side of a friendship would leave the other side standing as a request.
  if (areFriends(person, other)) return 'You are friends already'
  person.friendedIds = without(person.friendedIds, other)
}

/**
 * Clears both sides, so it also turns down a request that was still open.
 */
export const unfriend: Change = (person, other) => {
  person.friendedIds = without(person.friendedIds, other)
  other.friendedIds = without(other.friendedIds, person)
}

/**
 * Ends friendship, requests and following in both directions, without notifying the other. A later
 * unblock brings none of it back.
 */
export const block: Change = (person, other) => {
  unfriend(person, other)
  unfollow(person, other)
  unfollow(other, person)
  if (!person.blockedIds.includes(other.id)) person.blockedIds.push(other.id)
}

/**
 * Lifts this person's block only; if the other has set one too, isBlocked stays true.
 */
export const unblock: Change = (person, other) => {
  person.blockedIds = without(person.blockedIds, other)
}

/** Answers under the name that the schema gives the other person. */
export function relate(change: Change, name: 'user' | 'targetUser', person: Person, id?: string): Answer {
  const other = people.get(id)
  if (!other) return refused('There is nobody of that name')
  // Compares objects, not ids, so the person from the context has to be the very one that the
  // table holds.
  if (other === person) return refused('That is you')
  if (!person.username) return refused('Create an account first')
  const refusal = change(person, other)
  return refusal ? refused(refusal) : { success: true, message: 'Done', [name]: other }
}

/**
 * Followers are stored nowhere; they are found by going through everybody's followingIds.
 */
export const followersOf = ({ id }: Person) =>
  people.all().filter(({ followingIds }) => followingIds.includes(id))

/**
 * Relies on each followed id still having its person in the table.
 */
export const followedBy = ({ followingIds }: Person) => followingIds.map((id) => people.get(id)!)

/**
 * The filter leaves out requests that the other side hasn't answered.
 */
export const friendsOf = (person: Person) =>
  person.friendedIds.map((id) => people.get(id)!).filter((other) => areFriends(person, other))
