/*
 * Answers the GraphQL fields for playing together, for live changes in an adventure and for
 * feedback. Most of what an adventure exposes here depends on one question, whether the person
 * owns or plays it: subscriptions throw for others, guarded fields read as null, and the window of
 * actions falls back to another list. Mutations report through `success` and `message`.
 */
import { GraphQLError } from 'graphql'
import { now } from '../clock'
import { owns, plays } from '../content/rights'
import { adventureAt, adventures } from '../content/stories'
import type { Adventure, Player } from '../content/records'
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import type { Context } from '../graphql/context'
import { page, refused } from '../graphql/answers'
import type { Paging } from '../graphql/answers'
import { subscribe } from '../graphql/live'
import { Table } from '../table'
import { join } from './play'
import { actionsOf, storyOf } from './storylines'

interface Feedback {
  feedbackType?: string
  comments?: string
  metadata?: Record<string, unknown>
}

/** What people told us after a review prompt. */
const feedback = new Table<Feedback & { id: string; userId: string; createdAt: string }>('feedback', () => [])

const isPlayer = (person: Person, adventure: Adventure) => owns(person, adventure) || plays(person, adventure)

/** What happens in an adventure reaches those who play it. */
const live = (field: string) => ({
  // The check runs once, when the subscription starts. An unknown adventure gets the same error as
  // a forbidden one, so the answer does not tell which it was.
  subscribe: (_: unknown, { shortId }: { shortId?: string }, { person }: Context) => {
    const adventure = adventureAt(shortId)
    if (!adventure || !isPlayer(person, adventure)) throw new GraphQLError('Not authorized')
    return subscribe(field, adventure.id)
  },
})

/** A field that only those who play or wrote the adventure can read. */
const forPlayers =
  <Value>(read: (adventure: Adventure) => Value) =>
  (adventure: Adventure, _: unknown, { person }: Context) =>
    isPlayer(person, adventure) ? read(adventure) : null

export const resolvers = {
  Query: {
    /** The identity emulator takes the plain claims for a custom token. */
    sessionTransferToken: (_: unknown, __: unknown, { person }: Context) =>
      JSON.stringify({ uid: person.firebaseUid }),
  },
  Mutation: {
    joinMultiplayerAdventure: (_: unknown, { shortCode }: { shortCode: string }, { person }: Context) => {
      // A deleted adventure no longer answers to its code.
      const adventure = adventures.find(({ joinCode, deletedAt }) => joinCode === shortCode && !deletedAt)
      if (!adventure) return refused('No game has this code')
      // `join` also brings back somebody who had left, so using the code twice adds no second
      // player.
      join(adventure, person)
      return { success: true, message: 'Joined the game', adventure }
    },
    updateUser: (
      _: unknown,
      { input }: { input?: { promptedToReviewAt?: string; reviewedAt?: string } },
      { person }: Context,
    ) => {
      Object.assign(person, input)
      // Either time is enough to stop the prompt; an update without them leaves the flag as it
      // was.
      if (input?.promptedToReviewAt || input?.reviewedAt) person.shouldPromptReview = false
      return { success: true, message: 'Saved', user: person }
    },
    submitFeedback: (_: unknown, { input }: { input: Feedback }, { person }: Context) => {
      // The spread comes first, so the id, the person and the time set here win over anything of
      // the same name in the input. Ids count up from "0".
      feedback.add({ ...input, id: String(feedback.all().length), userId: person.id, createdAt: now() })
      return { code: '200', success: true, message: 'Thank you' }
    },
  },
  Subscription: { actions: live('actions'), players: live('players'), memory: live('memory') },
  Adventure: {
    // `desc` is taken out before paging, because the order must be settled first: with steps 1 to
    // 5 and `desc`, the page is cut from 5, 4, 3, 2, 1, so a small limit yields the newest steps.
    actionWindow: (
      adventure: Adventure,
      { desc, ...paging }: Paging & { desc?: boolean },
      { person }: Context,
    ) => {
      // Those who neither own nor play the adventure get `storyOf` instead of being refused, so
      // they can still read.
      const actions = isPlayer(person, adventure) ? actionsOf(adventure) : storyOf(adventure)
      // `reverse` works in place, so the copy keeps the order of the list that `actionsOf` or
      // `storyOf` returned.
      return page(desc ? [...actions].reverse() : actions, paging)
    },
    // Leaving only sets `deletedAt` on a player, who stays in `players` and must be filtered out
    // here.
    allPlayers: ({ players }: Adventure) => players.filter(({ deletedAt }) => !deletedAt),
    shortCode: forPlayers(({ joinCode }) => joinCode),
    instructions: forPlayers(({ instructions }) => instructions),
    gameState: forPlayers(({ gameState }) => gameState),
  },
  Player: { user: ({ userId }: Player) => people.get(userId) },
}
