/*
 * Connects the fields of the GraphQL schema to the content functions, and decides by the person in
 * the context what a caller sees. Queries look up a record and pass it through `readable`, while
 * mutations hand input and person on and return the answer as it comes. What stories and comments
 * share is in `votable`, what adventures and scenarios share is in `searchable`, and both are
 * spread into the types. A field without an entry is read straight from the record by GraphQL's
 * default resolver.
 */
import { filter, pipe } from 'graphql-yoga'
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import type { Context } from '../graphql/context'
import { page } from '../graphql/answers'
import type { Paging } from '../graphql/answers'
import { subscribe } from '../graphql/live'
import { treeOf, typeOf, wayTo } from '../options/tree'
import { storyOf } from '../play-host/storylines'
import { comments, commentsOn, createComment, deleteComment, mayReadComment, updateComment } from './comments'
import type { Comment, CommentInput } from './comments'
import { aiModerate, curate, lastModeration, moderationUsage } from './curation'
import type { Curation } from './curation'
import { report } from './reports'
import type { Report } from './reports'
import { mayRead, owns, plays } from './rights'
import { adventureAt, scenarioAt, scenarios, storyNamed } from './stories'
import { noDetails } from './records'
import type { Adventure, Scenario, Story } from './records'
import { vote } from './responses'
import type { ContentResponse } from './responses'
import { createScenario, updateAdventure, updateScenario } from './writing'
import type { Writing } from './writing'

interface ContentKey {
  contentType?: string
  publicId?: string
}

interface Input<Fields> {
  input: Fields
}

/**
 * Gives null both for a story that doesn't exist and for one that the person may not read, so the
 * answer doesn't tell which of the two it was.
 */
const readable = <Kind extends Story>(story: Kind | undefined, person: Person) =>
  story && mayRead(person, story) ? story : null

/** A field that only those who write or play the story can read. */
const forAuthors =
  <Value>(read: (story: Story) => Value) =>
  (story: Story, _: unknown, { person }: Context) =>
    owns(person, story) || plays(person, story) ? read(story) : null

/**
 * Turns a function of input and person into a resolver. A mutation sent without input gets an
 * empty object, so `change` can read its fields without a check.
 */
const write =
  <Answer>(change: (input: Writing, person: Person) => Answer) =>
  (_: unknown, { input }: { input?: Writing }, { person }: Context) =>
    change(input ?? {}, person)

const votable = {
  // Goes by the list of ids and not by `voteCount`, which can be higher than the list is long.
  userVote: ({ upvotedBy }: Story | Comment, _: unknown, { person }: Context) =>
    upvotedBy.includes(person.id) ? 'upvote' : 'novote',
  user: ({ userId }: Story | Comment) => people.get(userId),
}

const searchable = {
  ...votable,
  isOwner: (story: Story, _: unknown, { person }: Context) => owns(person, story),
  isSaved: ({ savedBy }: Story, _: unknown, { person }: Context) => savedBy.includes(person.id),
  // Null for everybody but curators, the story's own author included.
  curationTags: ({ curationTags }: Story, _: unknown, { person }: Context) =>
    person.isCurator ? curationTags : null,
  memory: forAuthors(({ memory }) => memory),
  authorsNote: forAuthors(({ authorsNote }) => authorsNote),
  // Others get empty details here and not null, unlike the fields made with `forAuthors`, so
  // whoever asks for fields inside `details` still finds an object.
  details: (story: Story, _: unknown, { person }: Context) =>
    owns(person, story) || plays(person, story) ? story.details : noDetails(),
  // Everybody may know how many cards there are, though `storyCards` itself is for those who write
  // or play. Both leave out deleted cards, so the number matches the list.
  storyCardCount: ({ storyCards }: Story) => storyCards.filter(({ deletedAt }) => !deletedAt).length,
  storyCards: forAuthors(({ storyCards }) => storyCards.filter(({ deletedAt }) => !deletedAt)),
  comments: ({ id }: Story, paging: Paging, { person }: Context) => page(commentsOn(id, person), paging),
}

const typeNames = { adventure: 'Adventure', scenario: 'Scenario', comment: 'Comment' }
const byContentType = {
  // Stories carry a `contentType` and comment records don't, so a record without one is taken for
  // a comment. Storing that field on comments with a value that `typeNames` lacks would leave
  // GraphQL without a type.
  __resolveType: (record: Story | Comment) =>
    typeNames['contentType' in record ? record.contentType : 'comment'],
}

export const resolvers = {
  Query: {
    adventure: (_: unknown, { shortId }: { shortId?: string }, { person }: Context) =>
      readable(adventureAt(shortId), person),
    scenario: (_: unknown, { shortId }: { shortId?: string }, { person }: Context) =>
      readable(scenarioAt(shortId), person),
    adventureState: (_: unknown, { shortId }: { shortId?: string }, { person }: Context) =>
      readable(adventureAt(shortId), person),
    // Comments have their own table and their own rule for who may read them. Any other content
    // type is looked up as a story.
    comments: (_: unknown, { contentType, publicId }: ContentKey, { person }: Context) =>
      contentType === 'comment'
        ? comments.find((comment) => comment.publicId === publicId && mayReadComment(person, comment))
        : readable(storyNamed(publicId), person),
    getAiModerationData: (_: unknown, { input }: Input<{ shortId?: string }>, { person }: Context) =>
      lastModeration(input.shortId, person),
    getAiModerationUsageOfUser: (_: unknown, __: unknown, { person }: Context) => moderationUsage(person),
  },
  Mutation: {
    voteContent: (_: unknown, { input }: Input<ContentResponse>, { person }: Context) => vote(input, person),
    createComment: (_: unknown, { input }: Input<CommentInput>, { person }: Context) =>
      createComment(input, person),
    updateComment: (_: unknown, { input }: Input<CommentInput>, { person }: Context) =>
      updateComment(input, person),
    deleteComment: (_: unknown, { id }: { id: string }, { person }: Context) => deleteComment(id, person),
    reportContent: (_: unknown, { input }: Input<Report>, { person }: Context) => report(input, person),
    selfReportContent: (
      _: unknown,
      { input }: Input<{ adventureShortId?: string; notes?: string; errorContext?: unknown }>,
      { person }: Context,
    ) => {
      // A missing adventure and somebody else's get the same refusal, before anything is stored.
      // Players may report as well as the owner.
      const adventure = adventureAt(input.adventureShortId)
      if (!adventure || !(owns(person, adventure) || plays(person, adventure))) {
        return { success: false, message: 'This adventure is not yours to report' }
      }
      // The report is filed under the adventure's public id, since that is what `report` looks up,
      // while the caller sends the short id. The spread adds the notes and the error context.
      return report(
        { contentType: 'adventure', contentPublicId: adventure.publicId, labels: ['self'], ...input },
        person,
      )
    },
    aiModerateScenario: (_: unknown, { input }: Input<{ shortId?: string }>, { person }: Context) =>
      aiModerate(input.shortId, person),
    createScenario: write(createScenario),
    updateScenario: write(updateScenario),
    updateAdventureDetails: write(updateAdventure),
    updateAdventurePlot: write(updateAdventure),
    updateAdventureState: write(updateAdventure),
    moderateContent: (_: unknown, { input }: Input<Curation>, { person }: Context) => curate(input, person),
  },
  Subscription: {
    comments: {
      // A story that can't be read is followed under the id 'nothing', so the subscription opens
      // without an error and without naming the reason. The right to read the story is checked
      // once, at the start, but each comment is checked as it arrives, because a blocked comment
      // or a blocked author concerns some listeners and not others.
      subscribe: (_: unknown, { publicId }: ContentKey, { person }: Context) =>
        pipe(
          subscribe('comments', readable(storyNamed(publicId), person)?.id ?? 'nothing'),
          filter((message) => mayReadComment(person, (message as { comments: Comment }).comments)),
        ),
    },
  },
  Searchable: byContentType,
  Savable: byContentType,
  Votable: byContentType,
  Commentable: byContentType,
  Adventure: {
    ...searchable,
    userJoined: (adventure: Adventure, _: unknown, { person }: Context) => plays(person, adventure),
    playPublicId: ({ publicId }: Adventure) => publicId,
    // Somebody who left stays in `players` with a `deletedAt`, and is not counted.
    playerCount: ({ players }: Adventure) => players.filter(({ deletedAt }) => !deletedAt).length,
    // Null if the scenario isn't readable for this person, even where the adventure is.
    scenario: ({ scenarioId }: Adventure, _: unknown, { person }: Context) =>
      readable(scenarios.get(scenarioId), person),
    // The cursor is the offset at which the next page begins, as text. If 50 of 250 actions come
    // back from offset 200, `end` is 250 and there is no next page. From offset 100 with 100
    // shown, it is "200" and there is one.
    read: (adventure: Adventure, { offset, pageSize }: { offset?: number; pageSize?: number }) => {
      const actions = storyOf(adventure)
      const shown = page(actions, { offset, limit: pageSize ?? 100 })
      const end = (offset ?? 0) + shown.length
      return { actions: shown, pageInfo: { hasNextPage: end < actions.length, endCursor: String(end) } }
    },
  },
  Scenario: {
    ...searchable,
    isDisliked: ({ dislikedBy }: Scenario, _: unknown, { person }: Context) => dislikedBy.includes(person.id),
    type: typeOf,
    options: (scenario: Scenario) => treeOf(scenario),
    // Taken from the first scenario on the way to this one, so the options of a multiple-choice
    // scenario answer with its flag and not with their own.
    published: (scenario: Scenario) => wayTo(scenario)[0].published,
    unlisted: (scenario: Scenario) => wayTo(scenario)[0].unlisted,
    parentScenario: ({ parentScenarioId }: Scenario) => scenarios.get(parentScenarioId),
  },
  Comment: {
    ...votable,
    // Comments can't be commented on, so these four fields are constants that let a comment answer
    // the same questions as a story.
    contentType: () => 'comment',
    commentCount: () => 0,
    showComments: () => false,
    comments: () => [],
  },
  User: {
    isCurrentUser: ({ id }: Person, _: unknown, { person }: Context) => id === person.id,
  },
}
