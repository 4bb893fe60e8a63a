/*
 * Joins the schema's fields to the functions that do the work for people, notifications, rewards
 * and tips. Most of the resolvers take the asking person from the context and pass it on, so the
 * rules are kept in those functions and not here. The small builders at the top make the resolvers
 * that differ just in a Change or a list. Fields under User compare the person shown with the
 * person who asks.
 */
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import { page, refused } from '../graphql/answers'
import type { Paging } from '../graphql/answers'
import type { Context } from '../graphql/context'
import { verifyAddress } from '../identity/emulatorApi'
import { emptyTrash } from './emptyTrash'
import { listen, notificationsOf, press, see } from './notifications'
import type { Notification } from './notifications'
import { avatars, changeAvatar, changeProfile } from './profiles'
import {
  askForFriendship,
  block,
  confirmFriendship,
  followedBy,
  followersOf,
  follow,
  friendsOf,
  relate,
  takeBackRequest,
  unblock,
  unfollow,
  unfriend,
} from './relations'
import { calendarOf, claim } from './rewards'
import { tip } from './tips'
import type { Tip } from './tips'

/**
 * Taken from the signature of relate, as relations doesn't export its own type.
 */
type Change = Parameters<typeof relate>[0]
/**
 * Mutations name the other person in one of two ways; if both are given, targetUserId counts.
 */
interface Target {
  targetUserId?: string
  sourceUserId?: string
}

/**
 * The first call fixes the change and the name under which the other person is returned; the
 * second is the resolver itself. The name has to match the field of the mutation's answer in the
 * schema.
 */
const relation =
  (change: Change, name: 'user' | 'targetUser') =>
  (_: unknown, { targetUserId, sourceUserId }: Target, { person }: Context) =>
    relate(change, name, person, targetUserId ?? sourceUserId)

/**
 * Builds the whole list to count it, so asking for followersCount goes through all people once for
 * each user shown.
 */
const count = (list: (person: Person) => Person[]) => (person: Person) => list(person).length

const PEOPLE = 20
/**
 * Lists profiles, not people, and leaves out those who have none, while count includes them. The
 * limit falls back to PEOPLE when the client gives none.
 */
const profiles = (list: (person: Person) => Person[]) => (person: Person, paging: Paging) =>
  page(
    list(person).flatMap(({ profile }) => profile ?? []),
    { ...paging, limit: paging.limit ?? PEOPLE },
  )

export const resolvers = {
  Query: {
    // The type picks the notifications, and whatever else was given goes to page.
    notifications: (_: unknown, { type, ...paging }: Paging & { type: string }, { person }: Context) =>
      page(notificationsOf(person, type), paging),
    avatars: () => avatars,
  },
  Mutation: {
    followUser: relation(follow, 'targetUser'),
    unfollowUser: relation(unfollow, 'targetUser'),
    addFriendRequest: relation(askForFriendship, 'user'),
    cancelFriendRequest: relation(takeBackRequest, 'user'),
    confirmFriendRequest: relation(confirmFriendship, 'user'),
    unfriendUser: relation(unfriend, 'user'),
    blockUser: relation(block, 'targetUser'),
    unblockUser: relation(unblock, 'targetUser'),
    verifyEmail: async (_: unknown, { targetUserId }: Target, { person }: Context) => {
      const target = people.get(targetUserId)
      // Stands before the look at the address, so that others don't learn from the answer whether
      // somebody has one.
      if (!person.isDeveloper) return refused('Only developers may do this')
      if (!target?.email) return refused('This person has no e-mail address')
      // Awaited, so a failure there reaches the client as an error instead of the success below.
      await verifyAddress(target.firebaseUid)
      return { success: true, message: 'Verified' }
    },

    updateProfile: (_: unknown, { input }: { input?: object }, { person }: Context) =>
      changeProfile(input ?? {}, person),
    updateAvatar: (_: unknown, { shortId }: { shortId?: string }, { person }: Context) =>
      changeAvatar(shortId, person),

    scalesTip: (_: unknown, given: Tip, { person }: Context) => tip(given, person),
    getReward: (_: unknown, __: unknown, { person }: Context) => claim(person),

    // Answers with success even if no id matched; the list holds just the asking person's own,
    // including those seen before.
    notificationsSeen: (_: unknown, { ids }: { ids: string[] }, { person }: Context) => ({
      success: true,
      message: 'Seen',
      notifications: see(ids, person),
    }),
    notificationPressed: (_: unknown, { id }: { id: string }, { person }: Context) => {
      const notification = press(id, person)
      // An unknown id and somebody else's notification get the same refusal.
      return notification
        ? { success: true, message: 'Pressed', notification }
        : refused('There is no such notification')
    },
    addDeviceToken: () => ({ success: true, message: 'Noted' }),

    emptyTrash: (_: unknown, __: unknown, { person }: Context) => emptyTrash(person),
  },
  Subscription: {
    simpleNotificationAdded: {
      subscribe: (_: unknown, __: unknown, { person }: Context) => listen(person),
    },
  },
  Notification: {
    // Looked up at each reading, so a renamed sender appears under the new name.
    fromUser: ({ fromUserId }: Notification) => people.get(fromUserId),
  },
  User: {
    isBlockedByCurrentUser: ({ id }: Person, _: unknown, { person }: Context) =>
      person.blockedIds.includes(id),
    isFollowedByCurrentUser: ({ id }: Person, _: unknown, { person }: Context) =>
      person.followingIds.includes(id),
    isFriendedByCurrentUser: ({ id }: Person, _: unknown, { person }: Context) =>
      person.friendedIds.includes(id),
    // The opposite direction of isFriendedByCurrentUser. Both true means friends; this one alone
    // means that the person shown has asked and waits for an answer.
    isFriendedCurrentUser: ({ friendedIds }: Person, _: unknown, { person }: Context) =>
      friendedIds.includes(person.id),
    followersCount: count(followersOf),
    followingCount: count(followedBy),
    friendCount: count(friendsOf),
    followers: profiles(followersOf),
    following: profiles(followedBy),
    friends: profiles(friendsOf),
    // Others get null, and so does an owner without a username. The check comes first because
    // calendarOf files a record for whoever has none yet.
    rewardCalendar: (owner: Person, _: unknown, { person }: Context) =>
      owner.id === person.id && owner.username ? calendarOf(owner) : null,
  },
}
